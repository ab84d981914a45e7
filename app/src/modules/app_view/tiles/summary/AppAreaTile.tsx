import type { CSSProperties } from "react";
import { Ks } from "@/config/themes";
import { numberText } from "@/utils/format";
import * as read from "@/utils/read";
import { round } from "@/utils/round";
import { useReadingAs } from "../../live/useReading";
import { pinColor, unknownGrey } from "../../values/colors";
import { noValue } from "../../values/formats";
import { numberOrNull } from "../../values/numbers";
import { valueText } from "../../values/transform";
import { TileName } from "../kit/TileName";
import type { TileProps } from "../TileProps";
import styles from "./AppAreaTile.module.css";

/** One area and its reading, on a card that lets the plan behind it show through. */
export const AppAreaTile = ({ widget: { bind, opts, style }, live }: TileProps) => {
  const value = useReadingAs(live, bind.key, (reading) => reading?.value);
  const number = numberOrNull(value);
  const said = number === undefined ? valueText(value) : numberText(round(number, 1));
  // A sensor that says nothing isn't a healthy one. Without a sensor, the card is only a name.
  const isQuiet = said === "" && bind.key !== undefined;
  const text = isQuiet ? noValue : said;
  const unit = isQuiet ? undefined : read.text(opts["unit"]);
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
          data-words={number === undefined || undefined}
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
