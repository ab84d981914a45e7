/*
 * Shows a channel's latest text as a message with its age and a button to copy it. Text, colour
 * and age all come from one reading, so they change together.
 */
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { useReading } from "../../live/useReading";
import { readText, stateColor } from "../../values/codec";
import { appColor } from "../../values/colors";
import { AppCopyButton } from "../frame/AppCopyButton";
import { AppSurface } from "../frame/AppTile";
import { TileHead, TileSay } from "../frame/TileHead";
import { useAgo } from "../frame/useAgo";
import type { TileProps } from "../TileProps";
import styles from "./AppMessageTile.module.css";
import { Scrolling } from "./Scrolling";
import { fontSizeOf, textTitleOf } from "./textWording";

export const AppMessageTile = ({ widget, live }: TileProps) => {
  const { bind, opts, style } = widget;
  const reading = useReading(live, bind.key);
  // Hooks must run on each render, so a hidden time is passed as 0 instead of skipping the call. A
  // channel without a reading gives 0 as well.
  const age = useAgo(opts["showTime"] === false ? 0 : (reading?.ts ?? 0));
  const text = readText(bind, reading?.value);
  // The colour for the current state goes before the designed one, which steps in when the state
  // has none.
  const color = appColor(stateColor(bind, reading?.value)) ?? appColor(style.color);
  // Other values than "center" and "right", even "left", become "start", which follows the
  // direction that `dir="auto"` finds in the text.
  const { align } = opts;
  return (
    <AppSurface className={styles.tile}>
      <TileHead title={textTitleOf(widget)}>
        {age && <span className={styles.ageAbove}>{age}</span>}
        {text && opts["copy"] !== false && <AppCopyButton text={() => text} label={S.avCopyMessage} />}
      </TileHead>
      {text ? (
        <Scrolling className={styles.body}>
          <p
            dir="auto"
            data-mono={opts["mono"] === true || undefined}
            style={{
              color: color && Ks.ink(color),
              fontSize: fontSizeOf(opts["fontSize"], 14.5),
              textAlign: align === "center" || align === "right" ? align : "start",
            }}
          >
            {text}
          </p>
        </Scrolling>
      ) : (
        <TileSay>{bind.channel === undefined ? S.avBindText : S.avNoMessage}</TileSay>
      )}
      {age && <span className={styles.ageBelow}>{age}</span>}
    </AppSurface>
  );
};
