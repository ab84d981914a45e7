/*
 * Tests homes from the outside, through the same requests that an app would send, with the guard
 * consulted for its state. They cover an invitation from mail to expiry, an alarm from the first
 * trip to the silenced sirens, and arming by presence. Simulated time is moved on by `pass`, so
 * delays of 30 s or a day take no real waiting.
 */
import { expect, test } from "vitest";
import type { AccountName } from "../../index";
import { simulatorForTests } from "../../testing";
import { DAY, SECOND } from "../device/signals";

const at = simulatorForTests();
const HOME = "/brand/api/homes/harbour-house";
const SECURITY = "/brand/api/home-security/harbour-house";

const tokenOf = async (name?: AccountName) => (await at.signIn(name)).body.token;
const device = (name: string) => at.simulator.world.devices.named(name)!;
const pass = (milliseconds: number) => at.simulator.world.clock.advance(milliseconds);
const guard = () => {
  const { homes, security } = at.simulator.world;
  return security.guardOf(homes.named("Harbour house")!);
};

test("a code is used once, and lets a guest switch shared outputs until their time is up", async () => {
  const invitation = { email: "guest@example.com", role: "GUEST", expiresDays: 1 };
  await at.post(`${HOME}/invite`, invitation, await tokenOf());
  // The code reaches the guest by mail alone, so the test reads it from the outbox.
  const { code } = at.simulator.world.outbox.to(invitation.email)[0]!;
  let guest = await tokenOf("editOnly");
  const control = async (name: string, method: string) => {
    const command = { deviceId: device(name).record.id, method, params: { index: 1, value: 1 } };
    return (await at.post(`${HOME}/control`, command, guest)).status;
  };

  expect(await control("KS1-2001", "setOutput")).toBe(403);
  expect((await at.post("/brand/api/homes/accept", { code }, guest)).status).toBe(200);
  // The code is already used, so a second account finds nothing under it.
  expect((await at.post("/brand/api/homes/accept", { code }, await tokenOf("viewer"))).status).toBe(404);
  expect(await control("KS1-2001", "setOutput")).toBe(200);
  expect(await control("KS1-2001", "reboot")).toBe(403);
  // This device belongs to the other home, to which the guest has no access.
  expect(await control("KS1-2003", "setOutput")).toBe(403);
  expect((await at.post(`${SECURITY}/disarm`, undefined, guest)).status).toBe(403);

  // Access ends when the clock reaches `expiresAt`, not after it, so one full day is enough.
  pass(DAY);
  guest = await tokenOf("editOnly");
  expect(await control("KS1-2001", "setOutput")).toBe(403);
});

test("an entry that nobody disarms sounds the sirens, tells the phones and sets automations off", async () => {
  const token = await tokenOf();
  const siren = () => device("KC8-1001").signals.get("siren")!.at(at.simulator.world.clock.now());
  await at.post("/brand/api/push/phones", { token: "phone" }, token);
  await at.post(`${SECURITY}/arm`, { mode: "night" }, token);

  // Hallway is monitored in "away" only, so a trip at night changes nothing.
  guard().trip("Hallway");
  expect(guard().state().status).toBe("armed");
  // `di1` is the Front door, a delayed sensor, so it starts the entry countdown and not the alarm.
  device("KC8-1001").measure("di1", 1);
  pass(SECOND);
  expect(guard().state().status).toBe("entry");
  expect((await at.post(`${SECURITY}/arm`, { mode: "home" }, token)).body).toEqual({ error: "alarm_active" });

  // With the second above, 31 s have passed since the door opened, which is more than the entry
  // delay of 30 s.
  pass(30 * SECOND);
  expect([guard().state().status, siren()]).toEqual(["alarm", 1]);
  expect(at.simulator.world.push.to("phone").at(-1)?.data).toEqual({ type: "security" });
  // The guard itself sends nothing but `setSiren`, so a command with an index has to come from an
  // automation.
  expect(device("KC8-1001").received).toContainEqual(
    expect.objectContaining({ params: { index: 2, value: 1 } }),
  );

  pass(180 * SECOND);
  expect([guard().state().sirenOff, siren()]).toEqual([true, 0]);
});

test("the last one to leave has the home armed by its automation", async () => {
  const token = await tokenOf();
  // Sharing comes first, because reports of people who don't share are ignored.
  await at.put("/brand/api/presence/harbour-house/sharing", { sharing: true }, token);
  await at.post("/brand/api/presence/report", { lat: 20.5937, lng: 78.9629 }, token);
  expect(guard().state().mode).toBe("off");
  // About 0.106 degrees further north is nearly 12 km, far beyond the 150 m that count as home.
  // The other sharer is already away, so this is the last one leaving.
  await at.post("/brand/api/presence/report", { lat: 20.7, lng: 78.9629 }, token);
  await expect.poll(() => guard().state()).toMatchObject({ mode: "away", status: "arming" });
});
