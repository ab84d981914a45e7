/*
 * Checks the readers of the panel cards together with the texts made from their results. The
 * replies are incomplete or oddly typed on purpose, so the tests pin down the fallbacks as much as
 * the normal cases. Each test passes a raw reply through its reader and compares what the user
 * would see. The expected texts are English, so changing a wording changes the result here.
 */
import { expect, test } from "vitest";
import { panelBackupStateFrom, placesText, sizeText } from "./backups";
import { flowsFrom, lastRunText } from "./flows";
import { bridgeLines, bridgeStateFrom, haStateFrom, haText, haUpdateText } from "./homeAssistant";
import { pluginsFrom, stateOf } from "./plugins";

// In the second row `health` is JSON text and not an object, and is still read; its missing
// version shows as "?". In the third the empty `core` update is present, so `os` is not looked at
// and no update is offered. Without any health the managed one counts as not answering.
test.each([
  [null, "This panel does not look after a Home Assistant.", undefined],
  [
    { mode: "lan", health: '{"reachable":true}', updates: { os: { to: "16" } } },
    "Home Assistant ?, running on the network",
    "Update to 16 offered · waits for someone to install it",
  ],
  [
    { mode: "managed", updates: { core: { to: "" }, os: { to: "16" } } },
    "Home Assistant is not answering the panel.",
    undefined,
  ],
])("Home Assistant %j", (reply, state, update) => {
  const ha = haStateFrom(reply);
  expect([haText(ha), haUpdateText(ha)]).toEqual([state, update]);
});

// A text "12" counts as 12, and 3.9 entities become 3. The gateway "no" is not the value false, so
// the bridge still counts as running. The 2049 bytes are one more than 2 KB and are rounded up to
// 3.
test("a bridge counts leniently, and a reply that is no object is a failure", () => {
  const bridge = {
    settings: { enabled: true },
    phase: "running",
    gateway: "no",
    devices: "12",
    entities: 3.9,
  };
  expect(bridgeLines(bridgeStateFrom({ ...bridge, outbox: { bytes: 2049 } }))).toEqual([
    "Devices: 12, entities: 3. Controllable here.",
    "Catching up: 3 KB still to send.",
  ]);
  expect(bridgeLines(bridgeStateFrom({ ...bridge, gateway: false }))[0]).toMatch(/is setting this panel up/);
  // An array is rejected, although null is accepted for Home Assistant above.
  expect(() => bridgeStateFrom([])).toThrow("no object");
});

test("a flow tells of its last run", () => {
  // Months count from zero in this constructor, so 2 is March.
  const started = new Date(2025, 2, 5, 14, 7).getTime();
  // The empty run stands for a flow that has not run. "skipped" is not among the known outcomes
  // and has to come through as it is.
  const runs = [{}, { started, outcome: "tooLong", error: { code: "x" } }, { started, outcome: "skipped" }];
  expect(flowsFrom({ flows: runs.map((lastRun) => ({ lastRun })) }).map(lastRunText)).toEqual([
    "Has not run yet",
    "Last run Mar 5 14:07: too many steps · x",
    "Last run Mar 5 14:07: skipped",
  ]);
});

test("plugins are parted into those on the panel and those on offer", () => {
  // Each plugin covers one rule. "e" has a job without a kind, which still counts as a job, and
  // its negative progress becomes 0%. "Beta" is hidden but installed, so it stays, while "secret"
  // is dropped. "d" has an unknown status and reads as stopped. The order also shows that sorting
  // ignores case: "alpha" comes before "Beta".
  const { installed, available, checkedAt } = pluginsFrom({
    catalog: { fetchedAt: 1700 },
    plugins: [
      { id: "e", job: { progress: -0.2 } },
      { id: "Beta", hidden: true, installed: {} },
      { id: "alpha", installed: { enabled: true }, job: { kind: "update", progress: "0.456" } },
      { id: "d", installed: { enabled: true, status: "odd" } },
      { id: "secret", hidden: true },
      { id: "new" },
    ],
  });
  expect(installed.map((plugin) => `${plugin.name}: ${stateOf(plugin).label}`)).toEqual([
    "alpha: Updating 46%",
    "Beta: Switched off",
    "d: Stopped",
    "e: Installing 0%",
  ]);
  expect([available.map(({ id }) => id), checkedAt]).toEqual([["new"], 1_700_000]);
});

test("a backup tells its time in seconds, its places and its size", () => {
  // The time is given as text and in seconds, and must come out as a number in milliseconds. The
  // fields left out check that a password and a good result are assumed.
  const state = panelBackupStateFrom({ last: { at: "1700", copies: ["panel", "cloud", "usb1"] } });
  expect(state).toMatchObject({ hasPassword: true, lastOk: true, lastAt: 1_700_000 });
  expect(placesText(state.lastCopies)).toBe("on the panel, in Rivered, on USB drive usb1");
  expect([0, 1535, 1536].map(sizeText)).toEqual(["1 KB", "1 KB", "2 KB"]);
});
