/*
 * Checks the plain functions behind the sheets, without drawing anything: the tile library, typed
 * values and choices, tile options and channels, the depth of areas, and designs read from files
 * or kept versions. Many tests are tables whose rows each fix one rule, so a changed rule should
 * show up as a single failing row. The loaded language is state shared by the whole module, and
 * the test that changes it has to put it back.
 */
import { expect, onTestFinished, test } from "vitest";
import { loadLocale } from "@/utils/locale/locale";
import { AppKind } from "../../kinds/AppKind";
import { appKindName } from "../../kinds/kindNames";
import { widgetOf } from "../../testing";
import { chosenIcon } from "../../values/tileIcons";
import { designFile, designInFile, designInVersion } from "./dashboard/designFile";
import { readPlaces } from "./dashboard/places";
import { appLibrary, kindsMatching } from "./library/appLibrary";
import { choicesIn, choicesText, numberIn, numberOrText } from "./parts/typedValues";
import { putChannel, withWidth } from "./tile/tileChanges";
import { hasOwnLimits, optionsOf } from "./tile/tileOptions";

const keysOf = (kind: string) => optionsOf(kind).map(({ key }) => key);

// Compares sets, so a kind may be offered in several categories, but one that is missing or
// unknown to AppKind fails.
test("the library offers every kind, and nothing else", () => {
  const offered = appLibrary.flatMap(({ groups }) => groups.flatMap(({ kinds }) => kinds));
  expect(new Set(offered)).toEqual(new Set(AppKind.keys()));
  expect(kindsMatching(" VALVE ")).toEqual(expect.arrayContaining(["valve", "ballvalve", "checkvalve"]));
  expect(kindsMatching("no such thing")).toEqual([]);
});

// The letter is U+200C, the zero-width non-joiner. The test first makes sure that the name
// contains it, as otherwise removing it would prove nothing. English is loaded again even if an
// expectation fails, so that later tests don't run in Telugu.
test("a Telugu name is found without the invisible letter that few people type", async () => {
  await loadLocale("te");
  onTestFinished(() => loadLocale("en"));
  const name = appKindName("doorbell");
  expect(name).toContain("\u200C");
  expect(kindsMatching(name.replaceAll("\u200C", ""))).toEqual(["doorbell"]);
});

// The keys are joined into one text, so their order is tested too. A kind that isn't known has no
// options rather than causing an error.
test.each([
  ["counter", "unit decimals warn crit confirm confirmText"],
  ["pushbutton", "confirm confirmText momentary onValue offValue"],
  ["chart", "unit hours compare"],
  ["areachart", "unit hours"],
  ["dimmer", "unit min max step"],
  ["secureaction", "buttonText requirePin"],
  ["colorpicker", ""],
  ["unknown", ""],
])("the options of %s", (kind, keys) => expect(keysOf(kind).join(" ")).toBe(keys));

// The columns differ where a comma or a word is typed: "2,5" is 2.5 in a number field but is sent
// as text. "1e999" is too large for a JavaScript number and would become Infinity, so it counts as
// no number.
test.each([
  [" 3 ", 3, 3],
  ["-0x1F", -31, -31],
  ["2,5", 2.5, "2,5"],
  [" on ", undefined, "on"],
  ["Infinity", undefined, "Infinity"],
  ["1e999", undefined, "1e999"],
])("%j as a number, and as a value to send", (text, number, value) => {
  expect([numberIn(text), numberOrText(text)]).toEqual([number, value]);
});

// Limits count as the device's own only if there is a limit and the reading is really converted. A
// scale of 1 with an offset of 0 changes nothing, and a unit is no limit, so both of those rows
// expect false.
test.each([
  ["gauge", { warn: 80 }, { scale: 0.1 }, true],
  ["gauge", { max: "800" }, { offset: -5 }, true],
  ["gauge", { warn: 80 }, { scale: 1, offset: 0 }, false],
  ["gauge", { unit: "bar" }, { scale: 0.1 }, false],
  ["setpoint", { min: 50, max: 350 }, { scale: 0.1 }, true],
  ["stepper", { step: 5 }, { scale: 0.1 }, true],
])("a %s with %j and %j is told that its limits are the device's: %s", (kind, opts, bind, expected) =>
  expect(hasOwnLimits(kind, opts, bind)).toBe(expected),
);

// A line is split at its first "=", so "Sum = a=b" has the value "a=b". Without one the whole line
// is both label and value, and is written back as a single word: "Auto", not "Auto = Auto". "Fan
// =" keeps an empty value, while blank lines are dropped; if no line is left, the result is
// undefined instead of an empty list.
test("choices are typed one a line", () => {
  const choices = choicesIn("Low = 1\r\n\nHigh=2\n Auto \n1.5\nSum = a=b\nFan =");
  expect(choices?.map(({ value }) => value)).toEqual([1, 2, "Auto", 1.5, "a=b", ""]);
  expect(choicesText(choices)).toBe("Low = 1\nHigh = 2\nAuto\n1.5\nSum = a=b\nFan = ");
  expect(choicesIn(" \n")).toBeUndefined();
});

const relay2 = { channel: "relay2", rpc: "setOutput", index: 2 };

// A command that matches the old reading follows the new one: relay2 with index 2 becomes relay3
// with index 3. One that was set by hand, such as index 7 or "setRelay", stays as it is. Moving to
// di3 removes the command, and neither "Relay2" with a capital nor a value tile gets one.
test.each([
  ["switch", {}, "do3", { rpc: "setOutput", index: 3 }],
  ["switch", relay2, "relay3", { rpc: "setOutput", index: 3 }],
  ["switch", { ...relay2, index: 7 }, "relay3", { rpc: "setOutput", index: 7 }],
  ["switch", { ...relay2, rpc: "setRelay" }, "relay3", { rpc: "setRelay", index: 2 }],
  ["dimmer", { channel: "dac2", rpc: "setDac", index: 2 }, "dac1", { rpc: "setDac", index: 1 }],
  ["switch", { channel: "flag1", rpc: "setFlag", index: 1 }, "di3", {}],
  ["switch", { channel: "di3" }, "do3", { rpc: "setOutput", index: 3 }],
  ["switch", {}, "Relay2", {}],
  ["value", {}, "do1", {}],
])("a %s bound to %j is given the reading %s", (type, bind, channel, command) => {
  // putChannel changes the tile in place, so the binding is copied; otherwise one row would alter
  // relay2 for the rows after it.
  const tile = { type, bind: { ...bind } };
  putChannel(tile, channel);
  expect(tile.bind).toEqual({ channel, ...command });
});

// In 5 columns a width of 3 can start at 2 at the latest, so x moves from 3 to 2. A tile wider
// than the grid would get 12 - 13 = -1, and is held at 0.
test("a new width stays inside the grid", () => {
  expect(withWidth({ x: 3, y: 1, w: 2, h: 2 }, 3, 5)).toEqual({ x: 2, y: 1, w: 3, h: 2 });
  expect(withWidth({ x: 0, y: 0, w: 14, h: 2 }, 13, 12).x).toBe(0);
});

// An area whose parent doesn't exist counts as a top one, with depth 0. x and y are each other's
// parent, so counting has to stop somewhere, which it does at 31. The 7 among the places is
// skipped, which makes "p" the first.
test("areas know their depth, also in a loop", () => {
  const parents = { a: null, b: "a", c: "b", lost: "gone", x: "y", y: "x" };
  const areas = Object.entries(parents).map(([id, parentId]) => ({ id, parentId }));
  const [place] = readPlaces({ places: [7, { id: "p", areas }] });
  expect(place?.areas.map(({ depth }) => depth)).toEqual([0, 1, 2, 0, 31, 31]);
});

const designOf = (...groups: unknown[]) => ({ kind: "custom", layouts: [{ groups }] });

test("a design comes back from its file, and nothing else passes for one", async () => {
  const design = designOf({ id: "z", name: "Küche" });
  const { name, text } = designFile(design, "Pump room #2 (east)");
  expect([name, designFile(design, "மின்").name]).toEqual(["Pump room 2 east.json", "dashboard.json"]);
  expect(await designInFile(new Blob([text]))).toEqual(design);
  const whole = JSON.stringify({ title: "Küche", configuration: { kestrin: design } });
  expect(await designInFile(new Blob([whole]))).toEqual(design);
  // Writes one byte per character, so "ü" becomes 0xFC, which isn't valid UTF-8. The blob must be
  // refused, not read with a damaged name.
  const notUtf8 = Uint8Array.from(text, (letter) => letter.charCodeAt(0));
  for (const odd of ["[]", "{", '{"kind":"custom"}', '{"layouts":[]}', notUtf8])
    expect(await designInFile(new Blob([odd]))).toBeUndefined();
});

// Pictures are matched by id, not by position: zone "a" gets "A" though it is now second, and tile
// "plan" gets "P" though it now lies in zone "b". The zone without an id gets "C" from the one
// that is third in both designs. A zone that no longer exists has no picture to take, so its
// placeholder becomes null.
test("a kept version gets its pictures back from zones and tiles that have moved", () => {
  const plan = (image: string) => ({ id: "plan", opts: { image } });
  const kept = designOf(
    { id: "a", bg: "__asset__", widgets: [plan("__kestrin_asset__")] },
    { id: "gone", bg: "__asset__" },
    { bg: "__asset__" },
  );
  const current = designOf({ id: "b", bg: "B", widgets: [plan("P")] }, { id: "a", bg: "A" }, { bg: "C" });
  expect(designInVersion({ cfg: JSON.stringify(kept) }, current)).toEqual(
    designOf({ id: "a", bg: "A", widgets: [plan("P")] }, { id: "gone", bg: null }, { bg: "C" }),
  );
  expect(designInVersion({ cfg: "{" }, current)).toBeUndefined();
});

// "constructor" is a property that every plain object inherits, so a lookup that doesn't check for
// own names would return a function instead of no icon.
test("a tile gets the icon that was picked, and none for a name that is no icon", () => {
  const icons = ["bulb", "constructor", undefined].map((icon) =>
    chosenIcon(widgetOf("switch", { style: { icon } })),
  );
  expect(icons).toEqual([expect.anything(), undefined, undefined]);
});
