import { useEffect, useState, type ComponentProps } from "react";
import { flushSync } from "react-dom";
import { Chart } from "./Chart";

type Props = ComponentProps<typeof Chart> & { height: number };

/**
 * Reserves its room at once. The chart is drawn in a task of its own, also whenever its data change: several charts in
 * one task would cause a noticeable delay.
 */
export function LateChart(chart: Props) {
  const [drawn, draw] = useState<Props>();
  useEffect(() => {
    const timer = setTimeout(() => flushSync(() => draw(chart)));
    return () => clearTimeout(timer);
  }, [chart]);
  return <div style={{ height: chart.height }}>{drawn && <Chart {...drawn} />}</div>;
}
