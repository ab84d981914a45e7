/*
 * Checks panelStatusFrom together with the wording functions: raw attributes and telemetry go in,
 * and the texts that people would read are compared.
 */
import { expect, test } from "vitest";
import { panelStatusFrom } from "./PanelStatus";
import { memoryText, screenText, showingName, statusLine } from "./statusWording";

test("what a panel reported is read in whichever form it comes", () => {
  // Source 7 stays, because only `false` disables a source and 0 doesn't; "b" is disabled and the
  // third has no id. The date is built in local time, so 14:07 holds in any time zone.
  const attributes = {
    device_info: '{"model":"KESTRIN-Q","hub":1,"hub_version":"0.4"}',
    panel_config_current: { sources: [{ id: 7, enabled: 0 }, { id: "b", enabled: false }, { name: "c" }] },
    lastActivityTime: new Date(2025, 2, 5, 14, 7).getTime(),
  };
  // "abc" is no number, so uptime falls back to "99.5" and is cut to 99. Memory is 3276.8 / 1024 =
  // 3.2 of 8192 / 1024 = 8.0.
  const telemetry = {
    screen: "blank",
    active_source: 7,
    hub_uptime_s: "abc",
    uptime_s: "99.5",
    ram_used_mb: 3276.8,
    ram_total_mb: "8192",
  };
  const wordsOf = (status: ReturnType<typeof panelStatusFrom>) =>
    [statusLine, screenText, showingName, memoryText].map((words) => words(status));
  const status = panelStatusFrom({ ...attributes, active: true }, telemetry);
  expect(status).toMatchObject({ isHub: true, uptimeSeconds: 99, sources: [{ id: "7", name: "7" }] });
  expect(wordsOf(status)).toEqual(["KESTRIN-Q · hub 0.4 · Online", "On", "7", "3.2 / 8.0"]);
  // The number 1 doesn't count as active, so the same telemetry is ignored.
  expect(wordsOf(panelStatusFrom({ ...attributes, active: 1 }, telemetry))).toEqual([
    "KESTRIN-Q · hub 0.4 · Offline since Mar 5 14:07",
    undefined,
    undefined,
    undefined,
  ]);
});

test("nothing is said of what a panel never reported", () => {
  const status = panelStatusFrom({ active: "true" }, { ram_used_mb: 1, ram_total_mb: 0 });
  expect([statusLine, screenText, showingName, memoryText].flatMap((words) => words(status) ?? [])).toEqual([
    "Online",
  ]);
});
