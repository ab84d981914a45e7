/*
 * Tests the chart in a real browser, through what a screen reader gets and through the pixels on
 * the canvas. Drawing happens some time after rendering, so the pixel counts are polled.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { Chart, indexed } from "./Chart";

const canvas = () => vi.waitUntil(() => document.querySelector("canvas"), 10_000);

/** How many pixels of the chart have exactly this colour. */
const pixelsOf = (...color: number[]) => {
  // Without a canvas there is no data and the count is 0.
  const canvas = document.querySelector("canvas");
  const data = canvas?.getContext("2d")?.getImageData(0, 0, canvas.width, canvas.height).data ?? [];
  let count = 0;
  // Each pixel takes four bytes: red, green, blue and alpha. With three parts given, alpha is
  // ignored; with four it must match too.
  for (let at = 0; at < data.length; at += 4)
    if (color.every((part, index) => data[at + index] === part)) count++;
  return count;
};

/**
 * Every call makes new arrays, even for equal values. The bars are pure red in a light theme and
 * pure green (0, 255, 0) in a dark one, which pixelsOf can tell apart.
 */
const week = (values: (number | null)[]) => (
  <Chart
    label="Energy"
    unit=" kWh"
    labels={["Mon", "Tue", "Wed"]}
    series={[{ kind: "bars", color: "light-dark(red, lime)", points: indexed(values) }]}
  />
);

test("it is read out, and tells the value under the finger but none in a gap", async () => {
  show(week([3, null, 7.5]));
  await expect.poll(() => pixelsOf(255, 0, 0)).toBeGreaterThan(100);
  const chart = page.getByRole("img", { name: "Energy: from 3 kWh to 7.5 kWh, latest 7.5 kWh" });
  await chart.hover({ position: { x: 380, y: 80 } });
  // The value and the label are separate elements, so their texts join without a space.
  await expect.element(chart).toHaveTextContent("7.5 kWhWed");
  await expect.element(page.getByText("7.5 kWh")).toBeVisible();
  // The middle of the chart is nearest to Tuesday, whose value is null. Finger then hides its
  // layer but leaves the old text in it, hence a check for visibility and not for presence.
  await chart.hover({ position: { x: 200, y: 80 } });
  await expect.element(page.getByText("7.5 kWh")).not.toBeVisible();
});

test("of a score and its parts the score is read out", async () => {
  // If the thin series counted, the range would be from 5 to 99.
  const parts = [{ points: indexed([60, 70]) }, { thin: true, points: indexed([5, 99]) }];
  show(<Chart label="Score" series={parts} labels={["Mon", "Tue"]} />);
  await expect.element(page.getByRole("img", { name: "Score: from 60 to 70, latest 70" })).toBeVisible();
});

test("it follows the theme around it", async () => {
  // The same element is rendered twice, so only the attribute around the chart changes and none of
  // its props.
  const view = week([3, 4, 5]);
  const draw = show(<div data-theme="light">{view}</div>);
  await expect.poll(() => pixelsOf(255, 0, 0)).toBeGreaterThan(100);
  draw(<div data-theme="dark">{view}</div>);
  await expect.poll(() => pixelsOf(0, 255, 0)).toBeGreaterThan(100);
});

test("it is drawn again for other data only", async () => {
  const draw = show(<div>{week([3, 4, 5])}</div>);
  const first = await canvas();
  draw(<div title="again">{week([3, 4, 5])}</div>);
  // Proves that the second render is done before the canvas is compared.
  await expect.element(page.getByTitle("again")).toBeVisible();
  expect(await canvas()).toBe(first);
  draw(<div>{week([])}</div>);
  await expect.element(page.getByRole("img", { name: "Energy: no readings yet" })).toBeVisible();
  await expect.poll(() => pixelsOf(255, 0, 0)).toBe(0);
});

test("a single reading is a dot", async () => {
  // One point makes no line, so without a dot nothing red would be seen.
  show(<Chart label="Air" series={[{ color: "red", points: [[Date.now(), 21]] }]} />);
  await expect.poll(() => pixelsOf(255, 0, 0, 255)).toBeGreaterThan(8);
});
