/*
 * Tests device uptime and notes through HTTP calls, while the absences and the withheld feature
 * are set directly on the simulator's world. The tests use one simulator handle and sign in by
 * account name.
 */
import { expect, test } from "vitest";
import type { AccountName } from "../../../index";
import { simulatorForTests } from "../../../testing";
import { DAY, HOUR, MINUTE } from "../signals";

const at = simulatorForTests();

const addressOf = (name: string) => `/brand/api/devices/${at.simulator.world.devices.named(name)!.record.id}`;
const tokenOf = async (name: AccountName) => (await at.signIn(name)).body.token;

test("a short absence is a session drop; without the plan's feature, one day is told", async () => {
  const { devices, clock, entitlements, people } = at.simulator.world;
  const pump = devices.named("KS1-2001")!;
  // One absence of a minute and one of an hour, each followed by a day online. The reply counts
  // one as a session drop and one as going offline.
  for (const away of [MINUTE, HOUR]) {
    pump.disconnect();
    clock.advance(away);
    pump.connect();
    clock.advance(DAY);
  }
  const week = async () =>
    (await at.get(`${addressOf("KS1-2001")}/uptime?days=7`, await tokenOf("demo"))).body;
  expect(await week()).toMatchObject({ wentOffline: 1, sessionDrops: 1, limited: false });

  // The last absence ended exactly a day ago, so a reply limited to one day has none to list.
  entitlements.withhold(people.demo.demo.id, "module.history");
  expect(await week()).toMatchObject({ offline: [], limited: true });
});

test("a note is removed only by its author or an administrator, and left only on a device of the own site", async () => {
  const notes = `${addressOf("KC8-1001")}/notes`;
  const author = await tokenOf("demo");
  const { id } = (await at.post(notes, { text: "Oiled." }, author)).body as unknown as { id: string };
  const remove = async (name: AccountName) => {
    const headers = { "x-ov-token": await tokenOf(name), "x-ov-url": at.simulator.url };
    return (await fetch(`${at.simulator.url}${notes}/${id}`, { method: "DELETE", headers })).status;
  };
  // The order matters: viewer is refused, admin deletes the note, and its author then finds it
  // gone.
  expect([await remove("viewer"), await remove("admin"), await remove("demo")]).toEqual([403, 200, 404]);
  expect((await at.post(`${addressOf("KC8-1002")}/notes`, { text: "Oiled." }, author)).status).toBe(403);
});
