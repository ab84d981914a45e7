/*
 * Tells people that they see stored data, from when it is and why. Without a `why` the cloud
 * counts as the reason, and only then is the way to local devices offered.
 */
import { useStore } from "zustand";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import { Ks, KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { dateText, isoDay } from "@/utils/format";
import { localDeviceCount } from "@/utils/services/cloud/localDeviceCount";
import { serverNow } from "@/utils/serverTime";
import styles from "./LastKnownNote.module.css";
import { RetryButton } from "./page/RetryButton";

/**
 * Compares calendar days, not hours: at 00:10, a time twenty minutes earlier is already shown with
 * its day. Today is taken from `serverNow`, not directly from the phone's clock.
 */
export const momentText = (time: Date | number) =>
  isoDay(time) === isoDay(serverNow()) ? dateText(time, "time24") : dateText(time, "day", "time24");

interface Props {
  time: Date | number;
  /** Why there is nothing newer, if the reason isn't a missing cloud. */
  why?: string | undefined;
  /**
   * Without it there is no retry button.
   */
  onRetry?: (() => unknown) | undefined;
}

/** Shown above stored data. */
export const LastKnownNote = ({ time, why, onRetry }: Props) => (
  <div className={styles.note} data-load-failed>
    <HistoryIcon color={Ks.ink(Ks.palette.warning)} />
    <output>
      {S.lnLastKnown(momentText(time))}. {why ?? `${S.lnCloudDown}.`}
    </output>
    <span className={styles.ways}>
      {why === undefined && <LocalControlButton />}
      {onRetry && <RetryButton onRetry={onRetry} />}
    </span>
  </div>
);

/**
 * Draws nothing while the count is 0, and appears as soon as the store counts a device.
 */
const LocalControlButton = () =>
  useStore(localDeviceCount) > 0 && (
    <KsButton look="text" onClick={() => navigateTo("/localDevices")}>
      {S.lnTitle}
    </KsButton>
  );
