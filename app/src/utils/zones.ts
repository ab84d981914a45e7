import { phoneTimeZone } from "@/platform/timeZone";

const day = 86_400_000;

const formats = new Map<string, Intl.DateTimeFormat | undefined>();

const formatOf = (zone: string) => {
  if (!formats.has(zone)) formats.set(zone, makeFormat(zone));
  return formats.get(zone);
};

const makeFormat = (timeZone: string) => {
  try {
    return new Intl.DateTimeFormat("en", { timeZone, timeZoneName: "longOffset" });
  } catch {
    return undefined;
  }
};

/** How far a time zone is ahead of UTC. If the engine doesn't know the zone, the phone's own is used. */
const offsetAt = (moment: number, zone: string | undefined) => {
  const format = zone ? formatOf(zone) : undefined;
  if (!format) return -new Date(moment).getTimezoneOffset() * 60_000;
  const [, sign, hours = 0, minutes = 0] = /([+-])(\d\d):(\d\d)/.exec(format.format(moment)) ?? [];
  return (sign === "-" ? -1 : 1) * (Number(hours) * 60 + Number(minutes)) * 60_000;
};

/** The local time of a zone, as the moment at which UTC shows the same. In UTC every day has 24 hours. */
export const clockAt = (moment: number, zone?: string): number => moment + offsetAt(moment, zone);

/**
 * The moment at which a zone's clocks show a time: the first one if there are two, and an hour later if the change to
 * summer time skips it.
 */
export const momentAt = (clock: number, zone?: string): number => {
  const before = clock - offsetAt(clock - day, zone);
  const after = clock - offsetAt(clock + day, zone);
  return clockAt(before, zone) !== clock && clockAt(after, zone) === clock ? after : before;
};

/** The name of a time zone to show next to an hour, if it isn't the phone's: Asia/Kolkata. */
export const foreignZone = (zone: string | undefined): string | undefined => {
  // Most zones are the phone's own, and creating a formatter takes a millisecond.
  const known = zone && zone !== phoneTimeZone() && formatOf(zone)?.resolvedOptions().timeZone;
  const isForeign = known && known !== new Intl.DateTimeFormat().resolvedOptions().timeZone;
  return isForeign ? zone.replaceAll("_", " ") : undefined;
};
