/*
 * Shows the time, its meridiem and the day from a single moment, so the three texts can't disagree
 * at the turn of a day, and renders anew as `useMinute` moves on.
 */
import ClockIcon from "~icons/material-symbols/schedule-outline-rounded";
import { dayFirstText } from "@/utils/format";
import { clockText, meridiem } from "../clockWording";
import { useMinute } from "../useClock";
import { Figure, Line, Tile } from "./Tile";
import styles from "./tiles.module.css";

export const ClockTile = () => {
  const now = useMinute();
  return (
    <Tile fill="var(--ks-brand-gradient)">
      <ClockIcon className={styles.face} />
      <Figure value={clockText(now)} unit={meridiem(now)} />
      <Line>{dayFirstText(now, "weekdayDay")}</Line>
    </Tile>
  );
};
