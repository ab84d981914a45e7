import { useEffect, useState, type ComponentProps } from "react";
import { flushSync } from "react-dom";
import { Chart } from "./Chart";

type Props = ComponentProps<typeof Chart> & { height: number };

/**
 * Its room is there at once, and the chart follows in a task of its own, also whenever its data change: several in one
 * would be felt.
 */
export function LateChart(chart: Props) {
  const [drawn, draw] = useState<Props>();
  useEffect(() => {
    const timer = setTimeout(() => flushSync(() => draw(chart)));
    return () => clearTimeout(timer);
  }, [chart]);
  return <div style={{ height: chart.height }}>{drawn && <Chart {...drawn} />}</div>;
}
