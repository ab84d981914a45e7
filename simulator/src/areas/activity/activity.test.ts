/*
 * Both tests read the feed of one simulator, as the demo user Dana. The first sends commands to a
 * device, raises an alarm and cuts the connection, then compares the newest events with what was
 * done. The second reads the whole feed at once and again in small pages, and expects the same
 * list.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";
import { accountOf } from "../people/people";

const at = simulatorForTests();

test("the feed tells what really happened, by whom, and keeps questions and secrets out", async () => {
  const { activity, alarms, devices, people } = at.simulator.world;
  const { token } = (await at.signIn()).body;
  const device = devices.named("KC8-1001")!;
  const call = (method: string, params: object) =>
    at.post(`/api/plugins/rpc/twoway/${device.record.id}`, { method, params }, token);

  await call("setOutput", { index: 7, value: 1 });
  await call("getAllOutputs", {});
  // The device has no output 99, so this has to show up as a failed event, worded like any other
  // switching off.
  await call("setOutput", { index: 99, value: 0 });
  await call("setConfig", { section: "page_acl", data: { password: "hush" } });
  const alarm = alarms.raise("DEVICE", device.record, { type: "Jam", severity: "CRITICAL" });
  device.disconnect();
  // The device is offline by now, so neither this call nor the next reaches it. This one is a
  // question and leaves no event, while the failed restart is recorded.
  await call("industrial.status", {});
  await call("reboot", {});

  // Pages begin with the newest event, so the first six are turned round below to read in the
  // order of the calls.
  const { items } = activity.page(accountOf(people.demo.demo), { deviceId: device.record.id });
  expect(items.slice(0, 6).toReversed()).toMatchObject([
    { kind: "command", text: "Output 7 on", actor: "Dana Meyer", deviceName: "Packing line", failed: false },
    { say: { key: "outOff" }, failed: true, detail: "No such output" },
    { kind: "settings", say: { key: "setSection", values: { section: "page_acl" } } },
    { kind: "alarm", text: "Jam raised", tone: "critical", alarmId: alarm.id },
    { kind: "connection", text: "Went offline", actor: null },
    { text: "Restart", failed: true },
  ]);
  expect(JSON.stringify(items)).not.toContain("hush");
  expect(device.received.map(({ method }) => method)).toEqual([
    "setOutput",
    "getAllOutputs",
    "setOutput",
    "setConfig",
  ]);
});

test("its pages hold every event of the own site once, also those of one instant", () => {
  const { activity, people } = at.simulator.world;
  const dana = accountOf(people.demo.demo);
  const { items: all } = activity.page(dana, { limit: Infinity });
  expect(new Set(all.map(({ kind }) => kind))).toEqual(
    new Set([
      "alarm",
      "automation",
      "command",
      "connection",
      "device",
      "firmware",
      "maintenance",
      "note",
      "settings",
    ]),
  );
  expect(all.map(({ deviceName }) => deviceName)).not.toContain("Yard lights");

  const paged = [];
  // Each page's `nextBefore` is the exclusive upper bound of the next, and null ends the loop. A
  // page may hold more than 3 events if several share the time of the third.
  for (let before: number | null = Infinity; before !== null;) {
    const page = activity.page(dana, { before, limit: 3 });
    paged.push(...page.items);
    before = page.nextBefore;
  }
  expect(paged).toEqual(all);
});
