/*
 * Draws the current time with seconds, and the weekday and day with it, both from one ticking
 * value.
 */
import { dateText, dayFirstText } from "@/utils/format";
import { useTicking } from "../../live/TileSight";
import { AppFigure } from "../kit/AppFigure";
import styles from "./Display.module.css";

/**
 * Rounded down, so 5740 ms gives 5000 and two readings within one second are equal.
 */
const wholeSecond = () => Math.floor(Date.now() / 1000) * 1000;

/** The phone's own time, never a device's. */
export const Clock = () => {
  const now = useTicking("second", wholeSecond);
  return (
    <span className={styles.centred}>
      <AppFigure text={dateText(now, "seconds")} align="center" />
      <span className={styles.date}>{dayFirstText(now, "weekdayDay")}</span>
    </span>
  );
};
