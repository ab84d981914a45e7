import type { Stretch, Uptime } from "./DeviceHistoryApi";

const overlap = (one: Stretch, other: Stretch) =>
  Math.max(0, Math.min(one.to, other.to) - Math.max(one.from, other.from));

/** How many milliseconds of a period the device was measured, and how many of those it was online. */
export const onlineIn = ({ measuredFrom = Infinity, offline }: Uptime, { from, to }: Stretch) => {
  const watched = { from: Math.max(from, measuredFrom), to };
  const measured = Math.max(0, watched.to - watched.from);
  const away = offline.reduce((sum, outage) => sum + overlap(outage, watched), 0);
  return { measured, online: Math.max(0, measured - away) };
};

const stateIn = (uptime: Uptime, stretch: Stretch) => {
  const { measured, online } = onlineIn(uptime, stretch);
  if (measured === 0) return "unmeasured";
  if (online === measured) return "online";
  return online === 0 ? "offline" : "partly";
};

/** The whole time in equal slices, the oldest first. However short an outage was, its slice shows it. */
export const slicesOf = (uptime: Uptime, count: number) => {
  const edge = (at: number) => Math.round(uptime.from + (at * (uptime.to - uptime.from)) / count);
  return Array.from({ length: count }, (_, at) => ({
    start: edge(at),
    state: stateIn(uptime, { from: edge(at), to: edge(at + 1) }),
  }));
};
