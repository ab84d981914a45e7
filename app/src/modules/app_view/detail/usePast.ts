import { useServices } from "@/core/context/services";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { dayOf } from "@/utils/days";
import { useNow } from "@/utils/useNow";
import { serverNow } from "@/utils/serverTime";
import type { AppBinding } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import { toNumbers } from "../live/history";
import type { AppPoint } from "../math/series";
import { plotted } from "../tiles/chart/chartWording";
import { fromWire } from "../values/codec";
import type { ChartOptions } from "./ChartOptionsSheet";
import { PastApi } from "./PastApi";
import { changesOf } from "./pastMath";
import { anHour, periodOf, reachesNow, stepped, type Span } from "./span";
import type { Track } from "./tracks";

/** All that the page loads lies below this key. */
export const pastKey = ["widgetPast"];

/** More than a week of a device that reports every ten seconds. */
export const mostReadings = 70_000;

/** A span that includes the present is reloaded regularly, a long one less often. */
const useFollowing = (name: string, binds: readonly AppBinding[], span: Span, ...more: unknown[]) => {
  const now = useNow("minute");
  const { from, to } = periodOf(span, now);
  const isShort = to - from <= 25 * anHour;
  const read = binds.map(({ key, scale, offset, transform }) => [key, scale, offset, transform]);
  return {
    key: [...pastKey, name, read, span, dayOf(now), ...more],
    every: reachesNow(span, now) && (isShort ? 60_000 : rarely),
    forget: true,
  };
};

/** The readings of each track in the units of its tile, and what else the options ask for. */
export const useCourses = (
  widget: AppWidget,
  tracks: readonly Track[],
  span: Span,
  options: ChartOptions,
) => {
  const { client } = useServices();
  const binds = tracks.map(({ bind }) => bind);
  const [showsAll, compares] = [options.every === "reading", options.compare];
  const shown = (points: readonly AppPoint[]) =>
    points.map(([ts, value]): AppPoint => [ts, plotted(widget, value)]);

  const read = async (bind: AppBinding, of: Span, now: number) => {
    const period = periodOf(of, now);
    const [{ avg, min, max }, all] = await Promise.all([
      PastApi.course(client, bind, period),
      showsAll ? PastApi.readings(client, bind, period, mostReadings) : undefined,
    ]);
    const readings = all && shown(toNumbers(bind, all.points));
    return {
      period,
      course: { avg: shown(avg), min: shown(min), max: shown(max) },
      readings,
      isCut: all?.isCut,
    };
  };
  return useLoad({
    ...useFollowing("courses", binds, span, widget.id, showsAll, compares),
    async load() {
      const now = serverNow();
      const [each, before] = await Promise.all([
        Promise.all(binds.map((bind) => read(bind, span, now))),
        compares && binds[0] ? read(binds[0], stepped(span, -1), now) : undefined,
      ]);
      return { period: periodOf(span, now), each, before };
    },
  });
};

export type Courses = NonNullable<ReturnType<typeof useCourses>["data"]>;

/**
 * The state of a channel when the span began, and each change since. For an offline device it ends when that was last
 * heard.
 */
export const useStates = (bind: AppBinding, span: Span, lostAt: number | undefined) =>
  useLoad({
    ...useFollowing("states", [bind], span, lostAt),
    async load({ client }) {
      const now = serverNow();
      const period = periodOf(span, now);
      const [{ points, isCut }, first] = await Promise.all([
        PastApi.readings(client, bind, period, mostReadings),
        PastApi.valueAt(client, bind, period.from),
      ]);
      const until = Math.max(points.at(-1)?.[0] ?? 0, Math.min(now, period.to, lostAt ?? now));
      const all =
        first === undefined || isCut || until <= period.from
          ? points
          : [[period.from, first] as const, ...points];
      const changes = changesOf(all).map(([ts, text]): AppPoint<unknown> => [
        ts,
        typeof text === "string" ? fromWire(text) : text,
      ]);
      return { period, until, changes, isCut };
    },
  });
