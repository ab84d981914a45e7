import SensorsIcon from "~icons/material-symbols/sensors-rounded";
import { Ks } from "@/config/themes";
import { useReading } from "../../live/useReading";
import { stateOf } from "../../values/codec";
import { appColor, levelColor } from "../../values/colors";
import { fmtMetric, noValue, thresholdOf } from "../../values/formats";
import { appUnitOf } from "../../values/units";
import { appLabelOf } from "../../values/words";
import { AppTile } from "../frame/AppTile";
import { useAgo } from "../frame/useAgo";
import type { TileProps } from "../TileProps";
import { appReadingTable } from "./appReadingTable";
import styles from "./AppReadingTile.module.css";

/** One live value as a large figure, with its unit and its age. It lights up beyond its limits. */
export const AppReadingTile = ({ widget, live, accent }: TileProps) => {
  const reading = useReading(live, widget.bind.key);
  const age = useAgo(reading?.ts ?? 0);
  const { icon: Icon = SensorsIcon, color } = appReadingTable.get(widget.type) ?? {};
  const state = stateOf(widget.bind, reading?.value);
  const alert = levelColor(thresholdOf(reading?.value, widget.opts));
  const telling = alert ?? appColor(state?.color);
  const figure = state?.label ?? fmtMetric(widget, reading?.value);
  const unit = state?.label === undefined && figure !== noValue ? appUnitOf(widget) : "";

  return (
    <AppTile
      tint={telling ?? color ?? appColor(widget.style.color) ?? accent ?? Ks.palette.teal}
      light={alert ? "soft" : "none"}
      className={styles.tile}
    >
      <span className={styles.head}>
        <Icon aria-hidden />
        <bdi>{appLabelOf(widget)}</bdi>
      </span>
      <span
        className={styles.value}
        data-telling={telling ? true : undefined}
        style={{ "--letters": figure.length + unit.length / 2 } as object}
      >
        <bdi>
          {figure} {unit && <small>{unit}</small>}
        </bdi>
      </span>
      <span className={styles.age}>{age}</span>
    </AppTile>
  );
};
