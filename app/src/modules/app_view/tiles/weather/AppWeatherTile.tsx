/*
 * Draws the weather from one live reading. `weatherOf` sorts the value into one of four weathers,
 * and that picks the icon, the tint and the word from a table. A reading that fits none of them
 * takes the unknown look and shows its own text, or the sign for no value if that text is blank.
 */
import SnowIcon from "~icons/material-symbols/ac-unit-rounded";
import CloudIcon from "~icons/material-symbols/cloud";
import UnknownIcon from "~icons/material-symbols/device-thermostat-rounded";
import RainIcon from "~icons/material-symbols/water-drop-rounded";
import SunIcon from "~icons/material-symbols/wb-sunny-rounded";
import { S } from "@/generated/S";
import { useReading } from "../../live/useReading";
import { noValue } from "../../values/formats";
import { valueText } from "../../values/transform";
import { appLabelOf } from "../../values/words";
import { AppTile } from "../frame/AppTile";
import type { TileProps } from "../TileProps";
import styles from "./AppWeatherTile.module.css";
import { weatherOf } from "./weatherOf";

/**
 * The words are functions, so they are read at each drawing and follow a language that is loaded
 * later. "unknown" has none, which makes the tile fall back to the text of the reading: "Fog"
 * shows as "Fog".
 */
const looks = {
  sunny: { Icon: SunIcon, color: "#f59e0b", word: () => S.avSunny },
  cloudy: { Icon: CloudIcon, color: "#94a3b8", word: () => S.avCloudy },
  rainy: { Icon: RainIcon, color: "#3b82f6", word: () => S.avRainy },
  snowy: { Icon: SnowIcon, color: "#38bdf8", word: () => S.avSnowy },
  unknown: { Icon: UnknownIcon, color: "#94a3b8", word: undefined },
};

/** The weather as a device reports it. A word that the app doesn't know shows as it is. */
export const AppWeatherTile = ({ widget, live }: TileProps) => {
  const value = useReading(live, widget.bind.key)?.value;
  const weather = weatherOf(value) ?? "unknown";
  const { Icon, color, word } = looks[weather];
  return (
    <AppTile tint={color} className={styles.tile}>
      <Icon key={weather} />
      <p className={styles.words}>
        <bdi>{word?.() ?? (valueText(value).trim() || noValue)}</bdi> <bdi>{appLabelOf(widget)}</bdi>
      </p>
    </AppTile>
  );
};
