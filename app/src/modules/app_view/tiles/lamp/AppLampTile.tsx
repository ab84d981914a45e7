/*
 * Shows the state of a device or channel as a tinted tile with a word and optional detail lines.
 * Readings are followed for the widget's own key and for the device keys that `lampKeysOf` lists,
 * and `lampOf` turns them into colour, word and details. The tile itself decides only how strongly
 * to light up and when old data must count as unknown.
 */
import { S } from "@/generated/S";
import { useIsOld } from "@/core/data/pageAge";
import { readingKey } from "../../design/AppBinding";
import { useReadings } from "../../live/useReading";
import { numberOrNull } from "../../values/numbers";
import { AppTile } from "../frame/AppTile";
import { useAgo } from "../frame/useAgo";
import { TileLabel } from "../kit/TileLabel";
import type { TileProps } from "../TileProps";
import styles from "./AppLampTile.module.css";
import { lampKeysOf, lampOf, unknown } from "./lampOf";

/** A state as a light and a word: of a channel, an alarm, a device's connection, its position or its health. */
export const AppLampTile = ({ widget, live }: TileProps) => {
  const { bind, type } = widget;
  const keys = lampKeysOf(widget);
  const [own, ...others] = useReadings(live, [
    bind.key,
    ...keys.map((key) => readingKey(bind.deviceId, key)),
  ]);
  // A key that `lampKeysOf` doesn't list has index -1 and reads as undefined, so both functions
  // must agree on the keys.
  const said = (key: string) => others[keys.indexOf(key)]?.value;
  // "Last seen" must go on growing while the device is offline.
  useAgo(numberOrNull(said("lastActivityTime")) ?? 0);
  const lamp = lampOf(widget, own?.value, said);
  const isUnknown = useIsOld({ live: true }) && (type === "health" || type === "devstatus");
  // `unknown` has no details of its own, so those of the lamp stay visible under the replaced
  // word.
  const { isOn, color, word, details = [] } = isUnknown ? { ...lamp, ...unknown, word: S.cpUnknown } : lamp;

  return (
    <AppTile
      tint={color}
      light={!isOn ? "none" : type === "beacon" ? "full" : "soft"}
      className={styles.tile}
    >
      <span className={styles.head}>
        <i className={styles.led} />
        <TileLabel widget={widget} wraps />
      </span>
      <bdi className={styles.word} style={{ "--letters": word.length } as object}>
        {word}
      </bdi>
      {details.length > 0 && (
        <span className={styles.details}>
          {[...details.entries()].map(([place, line]) => (
            <bdi key={place}>{line}</bdi>
          ))}
        </span>
      )}
    </AppTile>
  );
};
