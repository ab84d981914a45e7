/*
 * Draws the time on the screensaver, with seconds, day period and date as the settings ask. It has
 * no timer of its own: each new `now` from the caller redraws the text, while CSS alone moves it.
 * One way takes 13 seconds across and about 18.6 up or down, so the digits repeat their path only
 * after 260 seconds.
 */
import type { CSSProperties } from "react";
import { dayFirstText, isoTime } from "@/utils/format";
import type { KioskConfig } from "@/utils/services/kiosk/KioskConfig";
import { hour12, meridiem } from "../clockWording";
import { cosine, drifting } from "./drifting";
import motion from "./drifting.module.css";
import type { SaverLook } from "./saverLook";
import styles from "./Screensaver.module.css";

/** Digits that stood still would burn into the screen. */
const drift = drifting({ reach: "16px" }, { reach: "12px", pace: 0.7, phase: cosine });

export const SaverClock = ({ now, config, look }: { now: Date; config: KioskConfig; look: SaverLook }) => {
  // Only the 24-hour clock takes its hours from this text. `hour12` gives a plain number, so 19:05
  // reads 7:05 there, without a leading zero.
  const [hours, minutes, seconds] = isoTime(now).split(":");
  return (
    <div className={motion.drifts} style={drift}>
      <div className={styles.clock} style={{ "--brightness": look.brightness } as CSSProperties}>
        <p className={styles.time} dir="ltr">
          <span className={styles.digits} data-glows={look.glows || undefined}>
            {config.clock24h ? hours : hour12(now)}
            <span className={styles.colon}>:</span>
            {minutes}
          </span>
          {config.saverShowSeconds && <span className={styles.seconds}>{seconds}</span>}
          {!config.clock24h && <span className={styles.meridiem}>{meridiem(now)}</span>}
        </p>
        {config.saverShowDate && <p className={styles.date}>{dayFirstText(now, "longWeekdayDay")}</p>}
      </div>
    </div>
  );
};
