/*
 * Puts a PanelStatus into words for the console. Texts for the screen, the source and the memory
 * are undefined when the status has nothing to say, but statusLine still ends with the presence.
 */
import { S } from "@/generated/S";
import { dateText, numberText } from "@/utils/format";
import type { PanelStatus } from "./PanelStatus";

export const screenText = ({ screen }: PanelStatus): string | undefined => {
  const states = new Map([
    ["off", S.pcScreenStateOff],
    ["saver", S.pcScreenStateSaver],
    ["locked", S.pcScreenStateLocked],
  ]);
  // A state that isn't in the map, such as "blank", reads as on.
  return screen ? (states.get(screen) ?? S.pcScreenStateOn) : undefined;
};

/** What every panel can show, followed by the sources of this one. */
export const sourceChoices = ({ sources }: PanelStatus) => [
  { id: "home", name: S.pcHome },
  { id: "local", name: S.pcDevices },
  ...sources,
];

/**
 * Searching from the end lets a panel's own source win if it reuses the id "home" or "local". An
 * active source that isn't among the choices, for example a disabled one, shows by its id.
 */
export const showingName = (status: PanelStatus): string | undefined =>
  sourceChoices(status).findLast(({ id }) => id === status.activeSource)?.name ??
  (status.activeSource || undefined);

/** In GB: used / total. */
export const memoryText = ({ ramUsedMb, ramTotalMb = 0 }: PanelStatus): string | undefined =>
  ramUsedMb !== undefined && ramTotalMb > 0
    ? `${numberText(ramUsedMb / 1024, 1)} / ${numberText(ramTotalMb / 1024, 1)}`
    : undefined;

const presenceText = ({ online, lastActivityTime }: PanelStatus) => {
  if (online) return S.pcOnline;
  return lastActivityTime === undefined
    ? S.pcOffline
    : S.pcOfflineSince(dateText(lastActivityTime, "day", "time24"));
};

/**
 * Missing parts are filtered out before joining, so no separator is left over: with no model and
 * no hub version the line is just "Online".
 */
export const statusLine = (status: PanelStatus): string =>
  [status.model, status.hubVersion && S.pcHubVersion(status.hubVersion), presenceText(status)]
    .filter(Boolean)
    .join(" · ");
