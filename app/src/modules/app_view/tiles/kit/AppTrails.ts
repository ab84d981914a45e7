import { fewAtOnce } from "@/utils/fewAtOnce";
import type { AppBinding } from "../../design/AppBinding";
import type { AppLive } from "../../live/AppLive";
import { mean } from "../../math/series";

const hours = 6;
const drawnAnewAfter = 5 * 60_000;
const mostPoints = 40;
const pointsAsked = 3 * mostPoints;

/** A page full of readings must not flood the server as it opens. */
const inTurn = fewAtOnce(3);

const thinned = (values: readonly number[]): readonly number[] => {
  if (values.length <= mostPoints) return values;
  const edge = (bucket: number) => Math.floor((bucket * values.length) / mostPoints);
  return Array.from({ length: mostPoints }, (_, bucket) =>
    mean(values.slice(edge(bucket), edge(bucket + 1))),
  );
};

const smoothed = (values: readonly number[]): number[] =>
  values.map((value, place) => mean([values[place - 1] ?? value, value, values[place + 1] ?? value]));

export const AppTrails = {
  thinned,
  smoothed,
  /** For `useLoad`: the last hours of a binding as a few points. Tiles that show the same numbers share them. */
  of: (live: Pick<AppLive, "history">, binding: AppBinding) => ({
    key: ["appTrail", binding.key, binding.source, binding.scale, binding.offset, binding.transform],
    freshFor: drawnAnewAfter,
    every: drawnAnewAfter,
    load: (_: unknown, signal: AbortSignal) =>
      inTurn(async () => {
        signal.throwIfAborted();
        const points = await live.history(binding, hours, pointsAsked);
        return smoothed(thinned(points.map(([, value]) => value)));
      }),
  }),
};

const tenths = (value: number) => Math.round(10 * value) / 10;

/** A soft line through the points, in a box of 100 by 100. */
export const trailPath = (points: readonly number[]): string => {
  const [low, high, last] = [Math.min(...points), Math.max(...points), points.length - 1];
  const ys = points.map((point) => 92 - (78 * (point - low)) / (high - low || 1));
  const written = (place: number, pull = 0) => {
    const before = Math.max(0, place - 1);
    const after = Math.min(last, place + 1);
    const x = (100 * (place + (after - before) * pull)) / last;
    return `${tenths(x)} ${tenths(ys[place]! + (ys[after]! - ys[before]!) * pull)}`;
  };
  // "S" mirrors the handle before it, so each point needs only one.
  const curves = points.slice(1).map((_, place) => `${written(place + 1, -1 / 6)} ${written(place + 1)}`);
  return `M${written(0)}S${curves.join(" ")}`;
};
