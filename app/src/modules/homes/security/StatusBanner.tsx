/*
 * Shows the state of a home in one line with an icon, and a button to disarm while it is arming,
 * counting down or sounding the alarm. As long as the home isn't disarmed, the line is worked out
 * again every second from the server's time, which keeps countdowns moving.
 */
import { useSyncExternalStore } from "react";
import AlarmIcon from "~icons/material-symbols/e911-emergency-rounded";
import OffIcon from "~icons/material-symbols/lock-open-right-outline-rounded";
import ArmedIcon from "~icons/material-symbols/shield-lock-rounded";
import TimerIcon from "~icons/material-symbols/timer-outline-rounded";
import { KsButton, KsSpinner, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { onEvery } from "@/utils/useNow";
import { serverNow } from "@/utils/serverTime";
import styles from "./arming.module.css";
import type { Arming } from "./ModeButtons";
import { SecPlace } from "./SecPlace";
import { statusLine } from "./securityWording";

/**
 * "disarmed" is left out on purpose of the lookup: it and unknown statuses get `OffIcon`.
 */
const icons: Partial<Record<string, Icon>> = {
  arming: TimerIcon,
  armed: ArmedIcon,
  entry: TimerIcon,
  alarm: AlarmIcon,
};

/**
 * Subscribes to nothing. It stands outside the component because React subscribes again whenever
 * it gets a different function.
 */
const never = () => () => undefined;

export const StatusBanner = ({ place, isPending, onArm }: Arming) => {
  const [isBusy, isAlarming] = [SecPlace.busy(place), SecPlace.alarming(place)];
  // The snapshot has to be a string: equal texts cause no new render, whereas a fresh object each
  // time would never count as unchanged.
  const line = useSyncExternalStore(isBusy ? onEvery.second : never, () => statusLine(place, serverNow()));
  const Mark = icons[place.status] ?? OffIcon;
  return (
    <div className={styles.banner} data-busy={isBusy || undefined} data-alarming={isAlarming || undefined}>
      {isPending ? <KsSpinner size={26} /> : <Mark aria-hidden />}
      <output>{line}</output>
      {place.canArm && (isAlarming || place.status === "arming") && (
        <KsButton onClick={() => onArm("off")}>{S.secDisarm}</KsButton>
      )}
    </div>
  );
};
