import type { ReactNode } from "react";
import { S } from "@/generated/S";

interface Props {
  /** Name of the chart. */
  label: string;
  /** Readings in time order. */
  values: readonly (number | null | undefined)[];
  /** Follows each number directly: "%", " kWh". */
  unit?: string;
  children: ReactNode;
}

const short = (value: number) =>
  Number.isInteger(value) || Math.abs(value) >= 100 ? String(Math.round(value)) : value.toFixed(1);

export const chartSentence = (label: string, values: Props["values"], unit = ""): string => {
  const read = values.filter((value): value is number => Number.isFinite(value));
  const last = read.at(-1);
  if (last === undefined) return S.chartNoReadings(label);
  // Not Math.min(...read): a long history is more arguments than a call takes.
  const [low, high] = read.reduce(
    ([low, high], value) => [Math.min(low, value), Math.max(high, value)],
    [last, last],
  );
  return S.chartSummary(label, short(low) + unit, short(high) + unit, short(last) + unit);
};

/** Reads a chart out as one sentence, in place of its parts. */
export const KsChartSemantics = ({ label, values, unit, children }: Props) => (
  // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- an <img> can't hold the drawing
  <div role="img" aria-label={chartSentence(label, values, unit)}>
    {children}
  </div>
);
