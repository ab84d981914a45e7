/*
 * Renders floor plan and GPS map tiles in a real browser and judges them by what is drawn:
 * measured boxes, colours and accessible names. Where a test needs readings, it puts them into the
 * live store that showTiles returns, under keys such as "d:latitude", each with a time. Rendering
 * follows the data later, so most checks poll until the page agrees. The tracker tests depend on
 * the order of their reports, as an earlier place changes what a later report shows.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { widgetOf } from "../../testing";
import { showTiles } from "../testing";

/**
 * Inline, so it needs no server, and four times as wide as high, so that its proportions tell when
 * it is drawn.
 */
const wide = `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 1"><path fill="#ccc" d="M0 0h4v1H0z"/></svg>`;
const bind = { deviceId: "d", channel: "t" };
const pin = (name: RegExp) => page.getByRole("button", { name });

test("a pin's tip stands on its point of the picture, with the phone's position where it has one", async () => {
  // Here mx goes before x, though it comes as text, and y holds because the pin has no other
  // height. The point is thus 100, 100: the bottom right corner of the picture.
  const pins = [{ label: "Corner", bind, x: 10, mx: "100", y: 100 }];
  showTiles([widgetOf("floorplan", { opts: { image: "none", imageMobile: wide, pins } })]);
  await expect.element(pin(/Corner/)).toBeInTheDocument();
  const picture = () => document.querySelector("img")!.getBoundingClientRect();
  // Until the picture has loaded, its box has other proportions and the pin can't be compared with
  // it.
  await expect.poll(() => picture().width / picture().height).toBeCloseTo(4, 1);
  const { left, width, bottom } = pin(/Corner/)
    .element()
    .getBoundingClientRect();
  // The tip is the middle of the button's bottom edge. A precision of 0 allows less than half a
  // pixel of difference.
  expect(left + width / 2).toBeCloseTo(picture().right, 0);
  expect(bottom).toBeCloseTo(picture().bottom, 0);
});

test("names of pins in the corners stay on the tile and off their pins", async () => {
  const label = "Cooling water pump";
  // Five values of x times two of y make ten pins, on the edges, just beside them and in the
  // middle.
  const corners = [0, 1, 50, 99, 100].flatMap((x) => [0, 100].map((y) => ({ x, y, label })));
  showTiles([widgetOf("floorplan", { opts: { image: wide, pins: corners } })], {
    size: { width: 172, height: 192 },
  });
  const captions = () => [...document.querySelectorAll("[data-widget] bdi")];
  await expect.poll(() => captions().length).toBe(corners.length);
  const tile = document.querySelector("[data-widget]")!.getBoundingClientRect();
  // A caption is astray if it crosses an edge of the tile or shares some height with its pin. The
  // pin is taken to be the caption's next sibling, so this depends on the order of the markup.
  const astray = () =>
    captions().filter((caption) => {
      const { left, right, top, bottom } = caption.getBoundingClientRect();
      const pinned = caption.nextElementSibling!.getBoundingClientRect();
      const isOnPin = bottom > pinned.top && top < pinned.bottom;
      return left < tile.left || right > tile.right || top < tile.top || bottom > tile.bottom || isOnPin;
    });
  await expect.poll(() => astray().length).toBe(0);
});

test("a plan that doesn't load says so; its pins still follow their readings and open their cards", async () => {
  const pins = [{ label: "Oven", bind, warn: 60, crit: "90", x: 15, y: 40 }];
  const { live } = showTiles([widgetOf("floorplan", { opts: { image: "data:image/png;base64,?", pins } })]);
  await expect.element(page.getByRole("button", { name: "Try again" })).toBeInTheDocument();
  const color = () => pin(/Oven/).element().querySelector("svg")!.getAttribute("fill");
  // A limit counts from its own value on: 59 is still green, 60 reaches warn, and 90 reaches crit
  // although that is given as text. A value that is no number turns the pin grey.
  for (const [value, expected] of [
    [59, "#16a34a"],
    [60, "#f59e0b"],
    [90, "#ef4444"],
    ["abc", "#64748b"],
  ] as const) {
    live.put("d:t", value, Date.now());
    await expect.poll(color).toBe(expected);
  }
  await pin(/Oven · abc/).click();
  await expect.element(page.getByRole("status")).toHaveTextContent("Oven abc");
});

test("0, 0 is no fix; a fix without a speed stands still", async () => {
  const { live } = showTiles([widgetOf("gpsmap", { bind })]);
  live.put("d:latitude", 0, 1);
  live.put("d:longitude", 0, 1);
  await expect.element(page.getByText("No GPS fix")).toBeVisible();
  // A single zero is a valid coordinate: 0, 10 is a place, and without a speed the tile reads 0
  // km/h.
  live.put("d:longitude", 10, 2);
  await expect.element(page.getByText("0 km/h")).toBeVisible();
});

test("without satellites, or silent, a tracker stays at its last place, in grey", async () => {
  const { live, history } = showTiles([widgetOf("gpsmap", { bind, style: { label: "Van" } })]);
  const color = () => pin(/Van/).element().querySelector("i")!.style.color;
  // Set before the first report, since 0, 0 with no earlier place makes the tile ask the history.
  history.mockResolvedValue(["latitude", "longitude"].map((key) => ({ key, ts: 1, value: 10 })));
  const report = (lat: number, ts: number) => {
    live.put("d:latitude", lat, ts);
    live.put("d:longitude", lat, ts);
  };
  report(0, 2);
  await expect.element(pin(/Van/)).toBeInTheDocument();
  const grey = color();
  report(11, 3);
  await expect.poll(color).not.toBe(grey);
  report(0, 4);
  await expect.poll(color).toBe(grey);
  report(11, 5);
  await expect.poll(color).not.toBe(grey);
  // The coordinates are still valid here, so silence alone must turn the pin grey.
  live.put("d:active", false, 6);
  await expect.poll(color).toBe(grey);
});
