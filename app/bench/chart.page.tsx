/*
 * Draws a chart of 100,000 points and times two things: its first drawing, and its answer to a
 * finger moving across it. measure() is called from outside; it shows a chart of two points first,
 * so that the code is loaded, then times the large one and moves a pointer over that.
 */
import { createRoot } from "react-dom/client";
import "@/config/themes/tokens.css";
import "@/config/themes/base.css";
import { Chart, type ChartPoint } from "@/widgets/chart/Chart";

/**
 * Ten seconds apart, so 100,000 points span about eleven and a half days. The squared index puts a
 * jitter on the slow wave.
 */
const points = Array.from({ length: 100_000 }, (_, index): ChartPoint => [
  Date.UTC(2025, 0, 1) + index * 10_000,
  20 + 8 * Math.sin(index / 1400) + Math.sin(index * index),
]);

export interface Charted {
  drawn: number;
  /** The time that 19 of 20 moves stay under. */
  followed: number;
}

/**
 * A frame's callback runs before painting; the timer set in it runs after.
 */
const painted = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

async function showChart(points: ChartPoint[]) {
  const place = document.body.appendChild(document.createElement("main"));
  createRoot(place).render(<Chart label="Air" unit=" °C" height={240} series={[{ points, kind: "area" }]} />);
  while (!place.querySelector("canvas")) await painted();
  await painted();
  return place;
}

export async function measure(): Promise<Charted> {
  // The download of the chart's code doesn't count.
  await showChart(points.slice(0, 2));
  const start = performance.now();
  const place = await showChart(points);
  const drawn = performance.now() - start;

  const { left, top, width } = place.getBoundingClientRect();
  const touched = document.elementFromPoint(left + width / 2, top + 100)!;
  const moves: number[] = [];
  const told = new Set<string>();
  for (let clientX = left + 40; clientX < left + width; clientX += 3) {
    const before = performance.now();
    // The event, React's work and the layout after it.
    touched.dispatchEvent(new PointerEvent("pointermove", { clientX, bubbles: true }));
    // Reading clientWidth forces the layout, which so falls within the measured time.
    told.add(`${touched.lastElementChild?.clientWidth} ${touched.textContent}`);
    moves.push(performance.now() - before);
    await painted();
  }
  if (told.size < moves.length * 0.9) throw new Error("The value did not follow the finger");
  // Of 100 moves sorted upwards this takes index 95, the 96th.
  return { drawn, followed: moves.toSorted((a, b) => a - b)[Math.floor(moves.length * 0.95)]! };
}
