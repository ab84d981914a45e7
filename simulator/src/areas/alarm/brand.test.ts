/*
 * Moves the clock of a simulated world and checks what its alarms do, from a sensor's reading to
 * the HTTP answer. The first two tests work on the world's own objects, the next two mostly go
 * through the brand routes with a signed-in token, and the last looks at the seeded history. Timed
 * steps come due only when a test advances the clock.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";
import { MINUTE } from "../device/signals";
import { accountOf } from "../people/people";

const at = simulatorForTests();
const tokenOf = async (name: "demo" | "viewer") => (await at.signIn(name)).body.token;
const BASE = "/brand/api/alarms";

test("a rule counts crossings, follows the severity, and lets the alarm subside", () => {
  const { world, clock } = at.simulator;
  const sensor = world.devices.named("KT1-4001")!;
  const read = (value: number | undefined, minutes = 1) => {
    sensor.measure("temperature", value);
    clock.advance(minutes * MINUTE);
  };
  // Also between two reports of the sensor.
  clock.advance(17_000);
  // The second 9 counts as a new crossing because 4 lies between, which makes two. The 13 passes
  // the threshold of 12 and changes the severity without a third occurrence.
  for (const value of [9, 4, 9, 13]) read(value);
  const alarm = [...world.alarms.all.values()].at(-1)!;
  expect(alarm).toMatchObject({
    occurrences: 2,
    severity: "CRITICAL",
    clearTs: null,
    details: { threshold: 12 },
  });
  // Six minutes without a value end in "cleared". The second crossing has no entry of its own in
  // the history.
  read(undefined, 6);
  expect(alarm.history.map(({ kind }) => kind)).toEqual([
    "raised",
    "notified",
    "severity",
    "notified",
    "cleared",
  ]);
});

test("an escalation waits on the shelf, repeats its last step, and stops at an acknowledge", () => {
  const { world, clock } = at.simulator;
  const dana = accountOf(world.people.demo.demo);
  const { record } = world.devices.named("KT1-4002")!;
  const alarm = world.alarms.raise("DEVICE", record, { type: "Door ajar", severity: "MAJOR" });
  const stepsAfter = (minutes: number) => {
    clock.advance(minutes * MINUTE);
    return alarm.history.filter(({ kind }) => kind === "escalated").length;
  };
  world.alarmShelf.put(dana, alarm, 60, null);
  // The first step goes out at once. The step of minute 10 falls in the shelved hour and is sent
  // at 60, the step of minute 90 is sent by 91, and the first repeat, at 120, by 121.
  expect([59, 2, 30, 30].map(stepsAfter)).toEqual([1, 2, 3, 4]);
  world.alarms.acknowledge(dana, alarm.id);
  // Without the acknowledge, the repeats at 150, 180, 210 and 240 would bring the count to 8.
  expect(stepsAfter(120)).toBe(4);
});

test("each action is behind its own feature", async () => {
  const { alarms, entitlements, people } = at.simulator.world;
  entitlements.withhold(people.demo.viewer.id, "alarm.clear");
  const { id } = [...alarms.all.values()].at(-1)!;
  const vik = await tokenOf("viewer");
  expect((await at.post(`${BASE}/${id}/clear`, {}, vik)).status).toBe(403);
  // Works without a body, and `cleared: false` shows that the refused clear changed nothing.
  expect((await at.post(`${BASE}/${id}/ack`, undefined, vik)).body).toMatchObject({
    acknowledged: true,
    cleared: false,
  });
});

test("policies are refused for the plan's limit, for on-call steps, and for the template", async () => {
  const { plan, escalationPolicies } = at.simulator.world;
  const dana = await tokenOf("demo");
  const create = async (tier: object) =>
    (await at.post(`${BASE}/policies`, { name: "New", tiers: [{ afterMin: 0, title: "A", ...tier }] }, dana))
      .body;
  expect(await create({ channels: ["sms"] })).toMatchObject({ error: "feature_not_entitled" });
  // The demo has two policies that count, as the template doesn't, so a limit of 2 leaves no room
  // for another.
  plan.setLimit("escalationPolicies", 2);
  expect(await create({})).toMatchObject({ error: "quota_exceeded", details: { limit: 2 } });
  const template = [...escalationPolicies.values()].find(({ isSystemTemplate }) => isSystemTemplate)!;
  expect((await at.put(`${BASE}/policies/${template.id}`, { enabled: false }, dana)).status).toBe(403);
});

test("the demo's alarms have every phrase", () => {
  const all = [...at.simulator.world.alarms.all.values()];
  const phrases = new Set(all.flatMap(({ history }) => history.flatMap(({ say }) => say?.key ?? [])));
  expect(phrases.size).toBe(16);
});
