/*
 * Shows the web page that a widget's url option names, inside the common card.
 */
import PageIcon from "~icons/material-symbols/language";
import { S } from "@/generated/S";
import { webAddress } from "@/utils/webAddress";
import { AppSurface } from "../frame/AppTile";
import { TileNotice } from "../frame/TileNotice";
import type { TileProps } from "../TileProps";
import { AppWebPage } from "./AppWebPage";
import styles from "./AppWebPage.module.css";

export const AppEmbedTile = ({ widget: { opts, style } }: TileProps) => {
  const address = webAddress(opts["url"]);
  // No usable address means no frame at all: the notice takes its place, under the same label that
  // would have been the page's title.
  if (address === undefined) return <TileNotice icon={PageIcon} title={style.label} text={S.avNoEmbed} />;
  return (
    <AppSurface className={styles.tile}>
      <AppWebPage address={address} title={style.label} />
    </AppSurface>
  );
};
