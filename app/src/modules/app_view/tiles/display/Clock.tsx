import { dateText, dayFirstText } from "@/utils/format";
import { useNow } from "@/utils/useNow";
import { AppFigure } from "../kit/AppFigure";
import styles from "./Display.module.css";

/** The phone's own time, never a device's. */
export const Clock = () => {
  const now = useNow("second");
  return (
    <span className={styles.centred}>
      <AppFigure text={dateText(now, "seconds")} align="center" />
      <span className={styles.date}>{dayFirstText(now, "weekdayDay")}</span>
    </span>
  );
};
