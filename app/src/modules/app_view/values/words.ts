import { S } from "@/generated/S";
import { agoText } from "@/utils/format";
import { serverNow } from "@/utils/serverTime";
import type { AppWidget } from "../design/AppWidget";
import type { AppReading } from "../live/AppLive";
import { valueText } from "./transform";

export const appLabelOf = ({ style, bind }: AppWidget): string =>
  style.label ?? bind.deviceName ?? S.avNoDevice;

/** The name of a tile in questions and messages and for screen readers, even if its design has none. */
export const appNameOf = (widget: AppWidget): string =>
  appLabelOf(widget) || widget.bind.deviceName || S.avNoDevice;

/** "5 min ago"; nothing for a value that no device has confirmed yet. */
export const appAgo = (ts: number): string => (ts < 1 ? "" : agoText(ts, serverNow()));

/** The last value of a device, with its age if the device is offline. */
export const saidText = (reading: AppReading | undefined, textOf = valueText): string => {
  const { value, last = value, ts = 0 } = reading ?? {};
  const text = valueText(last) && textOf(last);
  return last === value ? text : [text, appAgo(ts)].join(" · ");
};

const stateWords = new Map(
  Object.entries({
    on: () => S.lnOn,
    off: () => S.lnOff,
    live: () => S.avsLive,
    run: () => S.avsRun,
    stop: () => S.avsStop,
    tripped: () => S.avsTripped,
    ready: () => S.avsReady,
    detect: () => S.avsDetect,
    clear: () => S.avsClear,
    high: () => S.avsHigh,
    low: () => S.avsLow,
    moving: () => S.avsMoving,
    parked: () => S.avsParked,
    inside: () => S.avsInside,
    outside: () => S.avsOutside,
    open: () => S.avsOpen,
    closed: () => S.avsClosed,
    locked: () => S.avsLocked,
    unlocked: () => S.avsUnlocked,
    cool: () => S.avsCool,
    heating: () => S.avsHeating,
    idle: () => S.avsIdle,
    motion: () => S.avsMotion,
    smoke: () => S.avsSmoke,
    leak: () => S.avsLeak,
    dry: () => S.avsDry,
    shut: () => S.avsShut,
    flow: () => S.avsFlow,
    mix: () => S.avsMix,
    gen: () => S.avsGen,
    alarm: () => S.avsAlarm,
    normal: () => S.avsNormal,
  }),
);

/** The word for a state in people's language. A designer's own word stays as it is. */
export const appStateWord = (key: string): string => stateWords.get(key)?.() ?? key;

/** "Last 6 h", "Last 7 days" */
export const lastHoursText = (hours: number): string =>
  hours > 24 && hours % 24 === 0 ? S.avLastDays(hours / 24) : S.avLastHours(hours);
