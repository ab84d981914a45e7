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

/** How far the clocks of a zone are ahead of UTC. Those of the phone count where the engine doesn't know the zone. */
const offsetAt = (moment: number, zone: string | undefined) => {
  const format = zone ? formatOf(zone) : undefined;
  if (!format) return -new Date(moment).getTimezoneOffset() * 60_000;
  const [, sign, hours = 0, minutes = 0] = /([+-])(\d\d):(\d\d)/.exec(format.format(moment)) ?? [];
  return (sign === "-" ? -1 : 1) * (Number(hours) * 60 + Number(minutes)) * 60_000;
};

/** What the clocks of a zone show, as the moment at which those of UTC show it. There each day has 24 hours. */
export const clockAt = (moment: number, zone?: string): number => moment + offsetAt(moment, zone);

/** When the clocks of a zone show a time: of two moments the first, and a time that is left out comes an hour late. */
export const momentAt = (clock: number, zone?: string): number => {
  const before = clock - offsetAt(clock - day, zone);
  const after = clock - offsetAt(clock + day, zone);
  return clockAt(before, zone) !== clock && clockAt(after, zone) === clock ? after : before;
};

/** A zone as it stands beside an hour, where it isn't the phone's: Asia/Kolkata. */
export const foreignZone = (zone: string | undefined): string | undefined => {
  // Most are the phone's own, and to make a format takes a millisecond.
  const known = zone && zone !== phoneTimeZone() && formatOf(zone)?.resolvedOptions().timeZone;
  const isForeign = known && known !== new Intl.DateTimeFormat().resolvedOptions().timeZone;
  return isForeign ? zone.replaceAll("_", " ") : undefined;
};
