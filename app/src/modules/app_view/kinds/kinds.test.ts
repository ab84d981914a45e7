/*
 * Checks which kinds have a name, which the web application draws, and how tiles answer taps and
 * an offline device.
 */
import { expect, test } from "vitest";
import { widgetOf } from "../testing";
import { AppKind } from "./AppKind";
import { appDrawsNatively, appShowsNow, appTapOpens } from "./kindGroups";
import { appKindName } from "./kindNames";

test("each kind has a name", () => {
  // A kind without a name comes back as its own key, so the filter lists exactly those that lack
  // one.
  expect([...AppKind.keys()].filter((key) => appKindName(key) === key)).toEqual([]);
  expect(appKindName("Switch")).toBe("Switch");
});

test.each(["scene3d", "Switch", "", "constructor"])("the web application draws %j", (type) => {
  expect(appDrawsNatively(widgetOf(type))).toBe(false);
});

// An empty `navTo` still stops the tap from opening details, since only null and undefined count
// as unset.
test.each([
  ["thermo", {}, true, true],
  ["thermo", { navTo: "" }, false, true],
  ["health", {}, true, false],
  ["lcd", {}, true, true],
  ["counter", {}, false, true],
  ["switch", {}, false, true],
  ["pushbutton", {}, false, true],
  ["area", {}, false, true],
  ["floorplan", {}, false, false],
  ["chart", {}, false, false],
])("%s with %j: a tap opens it: %s, it shows when its device is offline: %s", (type, opts, opens, marks) => {
  const widget = widgetOf(type, { opts, bind: { deviceId: "d" } });
  expect([appTapOpens(widget), appShowsNow(widget)]).toEqual([opens, marks]);
});
