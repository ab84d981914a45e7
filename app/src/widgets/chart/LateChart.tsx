import { useEffect, useState, type ComponentProps } from "react";
import { flushSync } from "react-dom";
import { Chart } from "./Chart";

/** Its room is there at once, and the chart follows in a task of its own: several in one would be felt. */
export function LateChart(chart: ComponentProps<typeof Chart> & { height: number }) {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => flushSync(() => setDue(true)));
    return () => clearTimeout(timer);
  }, []);
  return <div style={{ height: chart.height }}>{isDue && <Chart {...chart} />}</div>;
}
