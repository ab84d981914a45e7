/*
 * Turns the bucket values into the single area series that `LateChart` draws, and passes the other
 * chart props on.
 */
import { useMemo, type ComponentProps } from "react";
import { indexed } from "../chart/Chart";
import { LateChart } from "../chart/LateChart";
import type { Series } from "./fetchBuckets";

interface Props extends Omit<ComponentProps<typeof LateChart>, "series"> {
  values: Series;
  labels: readonly string[];
  color?: string;
}

/** One line over buckets. It joins the neighbours of those without a value. */
export function TrendChart({ values, color = "#2194f2", ...chart }: Props) {
  const series = useMemo(() => {
    // Pairs are made before the filter, so a dropped bucket doesn't shift the points after it.
    const points = indexed(values).filter(([, value]) => value !== undefined);
    return [{ points, kind: "area", color, fill: 0.14 } as const];
  }, [values, color]);
  return <LateChart {...chart} series={series} />;
}
