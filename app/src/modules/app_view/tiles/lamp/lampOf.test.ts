/*
 * Checks which word, light and detail lines `lampOf` gives for raw device values. Both tables go
 * through one helper, which builds a widget and answers for the device's keys from a plain object.
 */
import { expect, test } from "vitest";
import { widgetOf } from "../../testing";
import { lampOf } from "./lampOf";

/**
 * A key that is absent from `said` yields undefined, just like one the device never reported.
 */
const lamp = (type: string, bind: object, value: unknown, said: Record<string, unknown> = {}) =>
  lampOf(widgetOf(type, { bind: { deviceId: "d", ...bind } }), value, (key) => said[key]);

const channel = { channel: "c" };

// Without a channel `active` decides, but with one the channel's value does: 0 is offline although
// `active` is true.
test.each([
  ["beacon", channel, undefined, {}, "—", false],
  ["beacon", channel, 0, {}, "normal", false],
  ["beacon", channel, 1, {}, "ALARM", true],
  ["beacon", channel, "ERR", {}, "ERR", false],
  ["beacon", channel, "alarm", {}, "ALARM", true],
  ["status", { ...channel, stateMap: { "-2": { label: "Jammed" } } }, -2, {}, "Jammed", false],
  ["devstatus", {}, undefined, { active: true }, "Online", true],
  ["devstatus", channel, 0, { active: true }, "Offline", false],
  ["devstatus", channel, undefined, {}, "Offline", false],
  ["gpsstatus", {}, undefined, { latitude: 0, longitude: 0 }, "No GPS fix", false],
  ["gpsstatus", {}, undefined, { latitude: "0", longitude: 12.5 }, "GPS fix", true],
  ["health", {}, undefined, {}, "Unknown", false],
  ["health", {}, undefined, { active: "TRUE" }, "Online", true],
])("a %s on %o at %o with %o says %s", (type, bind, value, said, word, isOn) => {
  expect(lamp(type, bind, value, said)).toMatchObject({ word, isOn });
});

// The signals lie just past a limit: -56 misses -55 and keeps three bars, -89 misses -88 and keeps
// none.
test.each([
  [{ wifi_rssi: -56, rssi: -90, uptime: 3599 }, ["Signal -56 dBm (3/4)", "Up 59 min"]],
  [{ rssi: "-89", ip: "10.0.0.4" }, ["Signal -89 dBm (0/4)", "10.0.0.4"]],
  [{ device_info: '{"model":"C8","firmware":"1.0"}', fw_version: "2.0" }, ["Firmware C8 · 2.0"]],
  [{ device_info: { model: "C8" }, lastActivityTime: "0" }, ["C8"]],
  [{ device_info: "{" }, []],
])("the health of %o", (said, details) => {
  expect(lamp("health", {}, undefined, said).details).toEqual(details);
});
