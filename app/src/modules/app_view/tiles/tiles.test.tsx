/*
 * Draws tiles in a real browser, feeds them readings and acts on them as people do, by taps, holds
 * and answers to questions. `showTiles` draws the widgets and returns what a test steers or
 * inspects: `live` takes a reading by device and channel with its time, `call` records the
 * commands sent, and `nav` records where taps lead. Tiles load and redraw asynchronously, so
 * checks of the page wait for their result, and plain checks of calls come after a step that was
 * awaited.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { loadLocale } from "@/utils/locale/locale";
import { widgetOf } from "../testing";
import { appReadingTable } from "./reading/appReadingTable";
import { lost, showTiles } from "./testing";

const bind = { deviceId: "d", deviceName: "Pump", channel: "do1", rpc: "setOutput", index: 1 };
/**
 * A locator searches anew at each use, so it can be made before anything is drawn.
 */
const pump = page.getByRole("switch", { name: "Pump" });
const question = (title: string) => page.getByRole("alertdialog", { name: title });
const answer = async (title: string, name: string) => {
  await question(title).getByRole("button", { name }).click();
  // Waits until the dialog is gone, so that the next tap or question doesn't meet the old one.
  await expect.element(question(title)).not.toBeInTheDocument();
};

// With "do1" the tile shows the output that it switches. With "di3" it shows something else, while
// `rpc` and `index` still switch output 1, so the mark on "do1" has to count for both.
test.each(["do1", "di3"])(
  "whatever a tile shows, here %s, the design asks first, then the company",
  async (channel) => {
    const widget = widgetOf("switch", { bind: { ...bind, channel }, opts: { confirm: true } });
    const { call, live } = showTiles([widget], { names: [{ key: "do1", name: "", confirm: true }] });
    live.put(`d:${channel}`, 0, 1);
    // The first round declines the second question and the next one accepts it. A command sent
    // despite "Cancel" would fail the check inside the second round.
    for (const last of ["Cancel", "Yes"]) {
      await pump.click();
      await answer("Send this command to Pump?", "Yes");
      expect(call).not.toHaveBeenCalled();
      await answer("Turn on Pump?", last);
    }
    await expect.element(pump).toBeChecked();
    expect(call).toHaveBeenCalledOnce();
  },
);

test("a double tap on what runs asks once whether to stop it", async () => {
  const { call, live } = showTiles([widgetOf("switch", { bind })], { names: "unknown" });
  live.put("d:do1", 1, 1);
  await expect.element(pump).toBeChecked();
  // The second tap must neither open another question nor answer the first.
  await pump.dblClick();
  await answer("Turn off Pump?", "Yes");
  await expect.element(pump).not.toBeChecked();
  expect(call).toHaveBeenCalledOnce();
});

test("marks that can't be loaded ask; a tile that shows another device by then sends nothing", async () => {
  const { call, redraw } = showTiles([widgetOf("switch", { bind, style: { label: "" } })], {
    names: "unknown",
  });
  // The state of the pump is unknown, too.
  await pump.click();
  // The question has to be open before the redraw, because the case is a tile that changes while
  // someone is being asked.
  await expect.element(question("Turn off Pump?")).toBeVisible();
  // The new binding differs only in `deviceId`, so the switch looks the same, but the "Yes" was
  // meant for the former device.
  redraw([widgetOf("switch", { bind: { ...bind, deviceId: "other" } })]);
  await answer("Turn off Pump?", "Yes");
  expect(call).not.toHaveBeenCalled();
});

test("what was switched by mistake is taken back at once, and no answer puts the switch back", async () => {
  const { call, live } = showTiles([widgetOf("switch", { bind })]);
  // The reply stays open, so all three taps fall into the time in which the first command has no
  // answer.
  const reply = Promise.withResolvers();
  call.mockReturnValue(reply.promise);
  live.put("d:do1", 0, 1);
  for (const on of [true, false, true]) {
    await pump.click();
    await expect.poll(() => pump.element().ariaChecked).toBe(String(on));
  }
  // Three taps have made two calls so far: switching on and taking it back go out at once, while
  // the third waits for an answer.
  expect(call).toHaveBeenCalledTimes(2);
  // Each call returns this same promise, so the third command, which goes out now, fails as well.
  // The switch then returns to the last reading, which was 0.
  reply.reject(lost);
  await expect
    .element(page.getByText("No answer from Pump. It may have been done all the same."))
    .toBeVisible();
  expect(call).toHaveBeenCalledTimes(3);
  await expect.element(pump).not.toBeChecked();
});

test("holding a switch opens its details and doesn't switch it", async () => {
  const { call, nav } = showTiles([widgetOf("switch", { bind })]);
  // The delay is the time in milliseconds between press and release, which makes this a hold and
  // not a tap.
  await userEvent.click(pump, { delay: 1200 });
  expect([nav.open.mock.calls.length, call.mock.calls.length]).toEqual([1, 0]);
});

test("a tap on a reading opens its details, or the zone that it links to", async () => {
  const reading = (id: string, navTo?: string) =>
    widgetOf("value", { id, style: { label: id }, opts: { navTo } });
  const { nav } = showTiles([reading("Plain"), reading("Link", "z1"), reading("Astray", "gone")]);
  await page.getByRole("button", { name: "Plain" }).click();
  await page.getByRole("link", { name: "Link" }).click();
  expect(nav.open.mock.calls).toMatchObject([[{ id: "Plain" }]]);
  expect(nav.go.mock.calls).toEqual([["z1"]]);
  // A link to a zone that doesn't exist doesn't fall back to opening the details. The clicks above
  // have waited for their tiles, so this isn't asked of an empty page.
  await expect.element(page.getByRole("button", { name: "Astray" })).not.toBeInTheDocument();
});

test("a tile says since when its device is offline", async () => {
  const { live } = showTiles([widgetOf("thermo", { bind })]);
  // `fromWire` turns only the lower-case "false" into a boolean, so a text like this one can reach
  // the tile and must still count as inactive.
  live.put("d:active", "FALSE", 1);
  await expect.element(page.getByText("Offline")).toBeVisible();
  live.put("d:lastActivityTime", Date.now() - 2 * 3_600_000, 1);
  await expect.element(page.getByText("2 h ago")).toBeVisible();
  live.put("d:active", true, 2);
  await expect.element(page.getByText("2 h ago")).not.toBeInTheDocument();
});

test("among several devices a silent one is neither calm nor green, and has its age", async () => {
  const one = { ...bind, label: "Oven" };
  const { live } = showTiles([
    widgetOf("fleetsummary", { id: "fleet", opts: { rows: [one] } }),
    widgetOf("floorplan", {
      id: "plan",
      opts: { image: "none", pins: [{ label: "Oven", bind, x: 50, y: 50 }] },
    }),
    widgetOf("table", { id: "table", opts: { rows: [one], showUpdated: false } }),
    widgetOf("pie", { id: "pie", bind, opts: { series: [{ deviceId: "e", channel: "t", label: "Other" }] } }),
  ]);
  // The reading is two hours old, yet the summary stays "All clear" until the device is reported
  // inactive: age alone doesn't make it silent.
  live.put("d:do1", 0, Date.now() - 2 * 3_600_000);
  live.put("e:t", 5, Date.now());
  await expect.element(page.getByText("All clear")).toBeVisible();
  live.put("d:active", false, Date.now());
  await expect.element(page.getByText("All clear")).not.toBeInTheDocument();
  const textOf = (id: string) => document.querySelector(`[data-widget=${id}]`)?.textContent;
  expect(textOf("fleet")).toContain("0 of 1 reporting");
  await expect.element(page.getByRole("button", { name: "Oven · 0 · 2 h ago" })).toBeVisible();
  // This is `unknownGrey`, which `pinColor` gives for an old reading before it looks at the
  // number.
  expect(document.querySelector("[data-widget=plan] [aria-label^=Oven] svg")?.getAttribute("fill")).toBe(
    "#94a3b8",
  );
  // The cells follow one another without spaces in `textContent`: the label, the value 0, perhaps
  // a dash, and the age.
  expect(textOf("table")).toMatch(/Oven0—?2h 0m/);
  await expect.element(page.getByRole("img", { name: "do1 —, Other 5" })).toBeVisible();
});

test("a tile that crashes says so, harms no other, and can be tried again", async () => {
  // React logs an error that a boundary catches, which would only clutter the output here.
  vi.spyOn(console, "error").mockImplementation(() => undefined);
  const broken = vi.spyOn(appReadingTable, "get").mockImplementation(() => {
    throw new Error("Broken");
  });
  const { live } = showTiles([widgetOf("thermo", { id: "a", bind }), widgetOf("switch", { id: "b", bind })]);
  live.put("d:do1", 1, 1);
  await expect.element(pump).toBeChecked();
  await expect.element(page.getByText("Try again")).toBeVisible();
  // The table must work again before the retry, or the tile would crash a second time.
  broken.mockRestore();
  await page.getByText("Try again").click();
  await expect.element(page.getByText("°C")).toBeVisible();
});

test("a tile on screen speaks the language that comes after it", async () => {
  const { live } = showTiles([widgetOf("switch", { bind })]);
  live.put("d:do1", 0, 1);
  await expect.element(pump).toHaveTextContent("Off");
  await loadLocale("hi");
  await expect.element(pump).toHaveTextContent("बंद");
  // The locale is shared by the whole page, so English has to come back for whatever runs next.
  await loadLocale("en");
});
