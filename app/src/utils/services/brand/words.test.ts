/*
 * Checks that phrases of the backend, read by `readTimelineSay` and worded by `timelineLine`, come
 * out as English sentences, and that keys of the feature catalogue get their words. A phrase that
 * can't be told gives the fallback text, and an unknown catalogue key gives undefined.
 */
import { expect, test } from "vitest";
import { catalogFeature, catalogGroup, catalogRoleName } from "./catalogWords";
import { readTimelineSay, timelineLine } from "./timeline";

// `told` has no values of its own, so the sentence of its inner phrase fills the placeholder.
// `runFailed` is looked up as `Failed` among the sentences for runs. The bare string in the last
// row isn't an object and is read as undefined.
test.each([
  [{ key: "cameOnline" }, "Came online"],
  [{ key: "outOn", values: { output: 3 } }, "Output 3 on"],
  [{ key: "setSection", values: { section: "sms_control" } }, "Changed SMS control settings"],
  [{ key: "setSection", values: { section: "ifttt_rule" } }, "Changed IFTTT rule settings"],
  [{ key: "getSection", values: { section: "rs485_bridge" } }, "Read RS-485 bridge settings"],
  [
    { key: "alarmBecame", values: { type: "High level", severity: "CRITICAL" } },
    "High level became Critical",
  ],
  [{ key: "told", of: { key: "named", values: { name: "Pump" } } }, "told named Pump"],
  [{ key: "runFailed", values: { name: "Night" } }, "Night failed"],
  [{ key: "outOn" }, "as the backend says"],
  [{ key: "unheardOf" }, "as the backend says"],
  ["cameOnline", "as the backend says"],
])("the phrase %j reads %s", (phrase, line) => {
  expect(timelineLine(readTimelineSay(phrase), "as the backend says")).toBe(line);
});

test("words of the feature catalogue", () => {
  expect(catalogFeature("device.section.sms_control")).toBe("SMS control");
  expect(catalogGroup("deviceSections")).toBe("Device sections");
  expect(catalogRoleName("operator")).toBe("Operator");
  expect([catalogFeature("no.such"), catalogGroup("none"), catalogRoleName("none")]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});
