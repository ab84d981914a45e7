/*
 * Answers questions about a plant's past: samples, trends, open alarms and alarm events. Nothing
 * is stored; each answer is calculated from the tags' signals at the requested times, so replacing
 * a signal also changes what is read here. Samples respect the recorded period and its gap,
 * whereas alarms are derived from the signal itself.
 */
import { DAY, HOUR, MINUTE, round } from "../../device/signals";
import type { Limit, Tag } from "./tags";

/** How long after an alarm the operators acknowledge it. */
const ACKED_AFTER = 20 * MINUTE;

export type History = ReturnType<typeof createHistory>;

/** What a plant has recorded: 30 days up to `since`, and all from then on, but for six hours without power. */
export function createHistory(since: number) {
  // The power failure began three days before `since`. Both of its edges count as not recorded.
  const gap = since - 3 * DAY;
  const isRecorded = (time: number) => time >= since - 30 * DAY && (time < gap || time > gap + 6 * HOUR);

  // Samples lie at the ends of equal steps, so `from` is left out and `to` is included: 0 to 80
  // with a count of 8 gives 10, 20 and so on to 80. Times outside the record are dropped, so the
  // result can be shorter than `count` or empty.
  const samples = (tag: Tag, from: number, to: number, count: number) =>
    Array.from({ length: count }, (_, at) => from + ((at + 1) * (to - from)) / count)
      .filter(isRecorded)
      .map((time) => Number(tag.signal.at(time)));

  const trend = (tag: Tag, from: number, to: number, points: number) => {
    const step = (to - from) / points;
    const t = Array.from({ length: points }, (_, at) => Math.round(from + (at + 1) * step));
    // Each point stands for the stretch that ends at it. A day in 24 points has stretches of an
    // hour, with a sample every 7.5 minutes; one without any samples gives null.
    const stretches = t.map((end) => samples(tag, end - step, end, 8));
    const column = (of: (values: number[]) => number) =>
      stretches.map((values) => (values.length > 0 ? round(of(values), 3) : null));
    return {
      tag: tag.id,
      t,
      avg: column(average),
      min: column((values) => Math.min(...values)),
      max: column((values) => Math.max(...values)),
    };
  };

  /** The periods in which a limit was exceeded. If it was at `from`, it has been since the record began. */
  const episodes = (tag: Tag, limit: Limit, from: number, to: number) => {
    // Rounded down to a full minute, so the first check can lie just before `from`: 90 to 200
    // seconds is checked at 60, 120 and 180.
    const first = Math.floor(from / MINUTE);
    const minutes = Array.from(
      { length: Math.floor(to / MINUTE) - first + 1 },
      (_, at) => (first + at) * MINUTE,
    );
    // The exact times of known changes are checked too, as a short excursion could fall between
    // two minutes.
    const changes = tag.signal.changes?.filter((time) => time >= from && time <= to) ?? [];
    const found: { raised: number; cleared?: number }[] = [];
    for (const time of [...minutes, ...changes].toSorted((a, b) => a - b)) {
      const last = found.at(-1);
      const isOpen = last !== undefined && last.cleared === undefined;
      // Only a change matters. With a high limit of 80, the values 79, 81, 82, 79 in successive
      // minutes raise an episode at the second and clear it at the fourth.
      if (crosses(limit, Number(tag.signal.at(time))) === isOpen) continue;
      if (isOpen) last.cleared = time;
      else found.push({ raised: time === minutes[0] ? since - 30 * DAY : time });
    }
    return found;
  };
  const allEpisodes = (tags: readonly Tag[], from: number, to: number) =>
    tags.flatMap((tag) =>
      tag.alarms.flatMap((limit) => episodes(tag, limit, from, to).map((one) => ({ tag, limit, ...one }))),
    );

  const alarms = (tags: readonly Tag[], now: number) => {
    // Episodes of a limit come in order of time, so a later one overwrites an earlier one under
    // the same key.
    const newest = new Map(
      allEpisodes(tags, now - DAY, now).map((one) => [`${one.tag.id}:${one.limit.kind}`, one]),
    );
    return [...newest].flatMap(([key, { tag, limit, raised, cleared }]) => {
      // An alarm raised at 10:00 and cleared at 10:05 stays as "unackedRtn" until 10:20 and then
      // disappears. If it still holds at 10:20, it becomes "ackedActive".
      const acked = now >= raised + ACKED_AFTER;
      if (acked && cleared) return [];
      const state = cleared ? "unackedRtn" : acked ? "ackedActive" : "unackedActive";
      const value = Number(tag.signal.at(now));
      return [
        {
          key,
          tag: tag.id,
          name: tag.name,
          units: tag.units,
          ...limit,
          state,
          acked,
          raisedAt: raised,
          value,
        },
      ];
    });
  };

  /** The newest first. */
  const events = (tags: readonly Tag[], from: number, to: number) =>
    allEpisodes(tags, from - HOUR, to)
      .flatMap(({ tag, limit: { kind, limit }, raised, cleared = Infinity }) => {
        // The search starts an hour early, so that an alarm raised shortly before `from` still
        // gives its acknowledgement within the period. An open alarm is cleared at Infinity, which
        // the filter below removes.
        const about = { tag: tag.id, kind, limit };
        return [
          { ...about, at: raised, event: "raised", by: undefined },
          { ...about, at: raised + ACKED_AFTER, event: "acked", by: "Shift lead" },
          { ...about, at: cleared, event: "cleared", by: undefined },
        ];
      })
      .filter(({ at }) => at >= from && at <= to)
      .toSorted((a, b) => b.at - a.at);

  return { samples, trend, alarms, events };
}

/**
 * An empty list gives NaN, so callers check the length first.
 */
export const average = (values: readonly number[]) =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

/**
 * A value equal to the limit doesn't cross it.
 */
const crosses = ({ kind, limit = 0 }: Limit, value: number) =>
  kind === "lo" || kind === "loLo" ? value < limit : value > limit;
