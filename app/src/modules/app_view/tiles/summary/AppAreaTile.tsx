import type { CSSProperties } from "react";
import { Ks } from "@/config/themes";
import * as read from "@/utils/read";
import { useReadingAs } from "../../live/useReading";
import { pinColor, unknownGrey } from "../../values/colors";
import { fmtMetric, noValue } from "../../values/formats";
import { numberOrNull } from "../../values/numbers";
import { appUnitOf } from "../../values/units";
import { TileName } from "../kit/TileName";
import type { TileProps } from "../TileProps";
import styles from "./AppAreaTile.module.css";

/** One area and its reading, on a card that lets the plan behind it show through. */
export const AppAreaTile = ({ widget, live }: TileProps) => {
  const { bind, opts, style } = widget;
  const value = useReadingAs(live, bind.key, (reading) => reading?.value);
  // A sensor without a value must not look healthy. Without a sensor, the card is only a name.
  const text = bind.key === undefined ? "" : fmtMetric(widget, value);
  const isQuiet = text === noValue;
  const unit = isQuiet ? "" : appUnitOf(widget);
  const color = isQuiet ? unknownGrey : pinColor({ value, ts: 0 }, opts, "#16a34a");
  const letters = text.length + (unit ? (unit.length + 1) / 2 : 0);
  return (
    <p
      className={styles.area}
      data-opaque={opts["transparent"] === false || undefined}
      style={{ "--state": color, "--letters": letters } as CSSProperties}
    >
      <span className={styles.title}>
        <span className={styles.name}>
          <TileName text={read.text(opts["label"]) ?? style.label} />
        </span>
      </span>
      {text && (
        <span
          className={styles.value}
          data-words={numberOrNull(value) === undefined || undefined}
          style={{ color: Ks.ink(color) }}
        >
          <bdi>
            {text} {unit && <small>{unit}</small>}
          </bdi>
        </span>
      )}
    </p>
  );
};
