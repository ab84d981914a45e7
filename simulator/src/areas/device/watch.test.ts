/*
 * Checks reading listeners and device parts on a simulated clock, which the tests move themselves.
 * Listeners collect what they hear in an array, and the expectations are about its length, its
 * times and its last value.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";
import { done } from "./board/part";
import type { Reading } from "./watch";
import { climateSensor } from "./models";
import { DAY, MINUTE } from "./signals";

const at = simulatorForTests();

test("a listener hears each report once, also of a device that came later, and none of one that is away", () => {
  const { devices, clock } = at.simulator.world;
  const heard: Reading[] = [];
  // No `deviceId` is given, so the device added below has to be included although it didn't exist
  // yet.
  const stop = devices.onReading({ keys: ["humidity"] }, (reading) => heard.push(reading));
  const build = climateSensor("KT1-9000", { low: 1, high: 2 });
  devices.add({ name: "KT1-9000", label: "Cellar", type: "KESTRIN-T1", build });
  devices.named("KT1-4001")!.disconnect();
  // 65 seconds have room for six or seven reports that are ten seconds apart. The minute after
  // `stop` would add about six more and break the upper limit, which shows that the listener is
  // really gone.
  clock.advance(MINUTE + 5000);
  stop();
  clock.advance(MINUTE);

  const timesOf = (name: string) =>
    heard.filter(({ device }) => device.record.name === name).map(({ at }) => at);
  const times = timesOf("KT1-9000");
  expect(times.length).toBeGreaterThanOrEqual(6);
  expect(times.length).toBeLessThan(9);
  // Even steps of ten seconds show that no report was skipped or heard twice.
  expect(times).toEqual(times.map((_, step) => times[0]! + step * 10_000));
  expect(timesOf("KT1-4001")).toEqual([]);
});

test("a change is heard without waiting for a report, and a long jump of the clock in few looks", () => {
  const { devices, clock } = at.simulator.world;
  const device = devices.named("KT1-4001")!;
  const values: unknown[] = [];
  devices.onReading({ deviceId: device.record.id, keys: ["temperature"] }, ({ value }) => values.push(value));
  device.measure("temperature", 30);
  device.measure("humidity", 99);
  // The watch hands changes on through `clock.after(0)`, so the clock is moved a little before the
  // list is read. Humidity must not appear, as only temperature was asked for.
  clock.advance(1);
  expect(values).toEqual([30]);

  clock.advance(MINUTE);
  device.measure("temperature");
  clock.advance(30 * DAY);
  // Looking every ten seconds would take 259,200 looks for 30 days. The strides of a long jump
  // start at a 360th of it, here two hours.
  expect(values.length).toBeLessThan(3000);
  expect(values.at(-1)).toBeLessThan(10);
});

test("a board takes a part that a feature brings", async () => {
  const device = at.simulator.world.devices.named("KS1-2001")!;
  device.fit(() => ({ info: { siren: 1 }, commands: { setSiren: () => done } }));
  expect(await device.call("setSiren", { on: 1 }, 1000)).toEqual(done);
  // `output_num` was there before, so the part's info must be merged in, not replace the rest.
  expect(device.attributes.get("device_info")?.value).toMatchObject({ siren: 1, output_num: 1 });
});
