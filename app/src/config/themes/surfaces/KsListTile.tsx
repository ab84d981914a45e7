import type { ReactNode } from "react";
import ChevronIcon from "~icons/material-symbols/chevron-right-rounded";
import { isolated } from "../isolated";
import styles from "./KsListTile.module.css";
import { KsPressable, type Pressing } from "./KsPressable";
import { TileRow, type TileParts } from "./TileRow";
import tile from "./tile.module.css";

interface Props extends TileParts, Pressing {
  /** At the end of the row. */
  trailing?: ReactNode;
  /** The tap opens another page: an arrow at the end says so. */
  opens?: boolean;
}

/** A row of a list. Several make a group in a KsCard without padding. */
export const KsListTile = ({ title, subtitle, leading, trailing, dense, opens, ...pressing }: Props) => (
  <KsPressable {...pressing} scale={1} className={tile.tile}>
    <TileRow
      {...{ title, subtitle, leading, dense }}
      trailing={
        (trailing || opens) && (
          <>
            {isolated(trailing)}
            {opens && <ChevronIcon className={styles.arrow} />}
          </>
        )
      }
    />
  </KsPressable>
);
