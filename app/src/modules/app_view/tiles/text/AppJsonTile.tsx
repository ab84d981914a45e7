/*
 * Shows a channel's text as coloured, indented JSON, or as it came if it isn't JSON. The result of
 * `laidOutJson` decides three things together: the warning in the heading, what the button copies
 * and whether the pieces are coloured.
 */
import JsonIcon from "~icons/material-symbols/data-object-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { useReadingAs } from "../../live/useReading";
import { readText } from "../../values/codec";
import { laidOutJson } from "../../values/laidOutJson";
import { AppCopyButton } from "../frame/AppCopyButton";
import { AppSurface } from "../frame/AppTile";
import { TileHead, TileSay } from "../frame/TileHead";
import type { TileProps } from "../TileProps";
import styles from "./AppJsonTile.module.css";
import { jsonPieces } from "./jsonPieces";
import { Well } from "./Scrolling";
import { textTitleOf } from "./textWording";

/**
 * Pieces without a kind stay bare strings, so only coloured ones cost an element, and all of them
 * joined give the JSON again.
 */
const Colored = ({ json }: { json: string }) =>
  jsonPieces(json).map(({ text, kind }, place) =>
    kind ? (
      // oxlint-disable-next-line react/no-array-index-key -- A piece is nothing but its place.
      <span key={place} className={styles[kind]}>
        {text}
      </span>
    ) : (
      text
    ),
  );

export const AppJsonTile = ({ widget, live }: TileProps) => {
  const { bind } = widget;
  const text = useReadingAs(live, bind.key, (reading) => readText(bind, reading?.value));
  // Undefined means that the text isn't JSON, so the checks below compare with undefined and don't
  // test for an empty result. Without any text, neither the warning nor the button appears.
  const json = laidOutJson(text);
  return (
    <AppSurface className={styles.tile}>
      <TileHead title={textTitleOf(widget)}>
        {text && json === undefined && (
          <strong style={{ color: Ks.ink(Ks.palette.warning) }}>{S.avNotJson}</strong>
        )}
        {text && <AppCopyButton text={() => json ?? text} label={S.avCopyJson} />}
      </TileHead>
      <Well dir={text ? "ltr" : undefined}>
        {text ? (
          <pre className={styles.json}>{json === undefined ? text : <Colored json={json} />}</pre>
        ) : (
          <TileSay icon={JsonIcon}>{bind.channel === undefined ? S.avBindText : S.avNothingYet}</TileSay>
        )}
      </Well>
    </AppSurface>
  );
};
