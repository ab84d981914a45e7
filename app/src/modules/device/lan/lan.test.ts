/*
 * Runs LanControlService and its helpers against a simulated platform and device network. Most
 * service tests begin with `learned`, which signs in, learns one device while the platform
 * answers, and hands over the service with the parts a test may disturb. Storage is the shared
 * state: a second service over the same app finds only what the first one stored, which is how a
 * restart is played. The tables further down check without any network which addresses a pairing
 * allows, which replies count as a yes, and how a state is read.
 */
import { expect, test, vi } from "vitest";
import { brandForTests } from "@/utils/services/brand/testing";
import { OvLogger } from "@/utils/services/logger/OvLogger";
import { isAccepted } from "./lanCommands";
import { LanControlService } from "./LanControlService";
import { LanEndpoint } from "./LanEndpoint";
import { LanState } from "./LanState";

const at = brandForTests();
/**
 * Counted from 0, so this output is found at `out[5]`. `as const` keeps `kind` a literal, which
 * LanCommand demands.
 */
const hornOn = { kind: "output", index: 5, mode: 1 } as const;

/** A phone that has learned the packing line. */
const learned = async () => {
  const app = at.startApp();
  await app.signIn();
  const { network, named } = at.simulator.world.devices;
  const device = named("KC8-1001")!;
  // Passes each request on to the simulated network unless a test queues a reply for the next one,
  // and records the calls so that they can be counted.
  const send = vi.fn<typeof fetch>(network.fetch);
  // Every call makes a service with an empty memory over the same storage.
  const start = () => new LanControlService({ ...app, logger: new OvLogger() }, send);
  const lan = start();
  const { id } = device.record;
  await lan.learn(id, "Packing line");
  return { app, lan, start, id, device, network, send };
};

test("a device that was learned obeys after a restart of the app, without the platform and at another address", async () => {
  const { start, id, device, network } = await learned();
  // The platform goes down and the device moves before the new service exists, so that service has
  // nothing but the stored endpoint to go by.
  at.simulator.trouble.cloudDown(true);
  network.join(device);
  const lan = start();

  await lan.control(id, hornOn);
  expect((await lan.state(id))?.out[5]).toEqual({ i: 5, n: "Horn", v: 1 });
  // A refusal by the device itself is told apart from silence, which fails with "in time" in a
  // later test.
  await expect(lan.control(id, { ...hornOn, index: 40 })).rejects.toThrow("refused");
  expect(lan.count.getState()).toBe(1);
});

test("a refused token is forgotten for good, and the new one is learned at once", async () => {
  const { lan, start, id, device, network } = await learned();
  network.changeToken(device);

  expect(await lan.state(id)).toBeUndefined();
  // The first service shows that memory was emptied, the restarted one that storage was too. It
  // must load before its list means anything.
  const restarted = start();
  await restarted.load();
  expect([lan.devices, restarted.devices]).toEqual([[], []]);

  // No time passes before this call: forgetting an endpoint also ends the twelve hours in which
  // learning would change only its name.
  await lan.learn(id, "");
  await expect(lan.control(id, hornOn)).resolves.toBeUndefined();
});

test("for twelve hours only the name changes; then a failed read keeps the device, and a pairing that is off drops it", async () => {
  const { app, lan, id, device } = await learned();
  // Taken before the name changes, and dated back by 12 * 3,600,000 = 43,200,000 ms, so a service
  // that loads it has to ask the platform again.
  const stored = JSON.stringify({ [id]: { ...lan.endpoint(id), at: Date.now() - 12 * 3_600_000 } });
  device.attributes.set("CLIENT_SCOPE", { ks_pair: { ...lan.endpoint(id), enabled: 0 } });
  await lan.learn(id, "Line 1");
  expect(lan.endpoint(id)?.name).toBe("Line 1");

  await app.storage.setItem("kestrin_lan_endpoints", stored);
  const later = new LanControlService({ ...app, logger: new OvLogger() });
  // Only one request fails. The first `learn` therefore keeps the device, and the second gets
  // through and finds `enabled: 0`.
  at.simulator.trouble.requests({ path: "/api/entitiesQuery", status: 500, times: 1 });
  await later.learn(id, "");
  expect(later.endpoint(id)).toBeDefined();
  await later.learn(id, "");
  expect(later.endpoint(id)).toBeUndefined();
});

test("a device that was taken from somebody stops obeying their phone, though no list names it any more", async () => {
  const { lan, id, device } = await learned();
  device.record.customerId = "another";
  // The list is empty in both calls, so the device can only be dropped by a check of what was
  // learned before. That check does nothing yet right after learning, but does its work once 30
  // minutes have passed.
  await lan.learnMany([]);
  expect(lan.endpoint(id)).toBeDefined();
  at.pass(30 * 60_000);
  await lan.learnMany([]);
  expect(lan.endpoint(id)).toBeUndefined();
});

test("what is learned while the account signs out is not kept", async () => {
  const { app, lan } = await learned();
  // Not awaited, so that `clear` runs while the pump is still being learned.
  const learning = lan.learn(at.simulator.world.devices.named("KS1-2001")!.record.id, "Pump");
  await lan.clear();
  // Waits for the late answer, since a write that came after `clear` would otherwise go unnoticed.
  await learning;
  expect([lan.devices, await app.storage.getItem("kestrin_lan_endpoints")]).toEqual([[], undefined]);
});

test.each([false, true])(
  "whoever comes next finds none of the former one's devices, however soon they look; after a restart: %s",
  async (isRestarted) => {
    const before = (await learned()).app;
    const app = isRestarted ? at.startApp(before.storage) : before;
    await app.start();
    // Signing out is only begun here. The next service is created and loads while it is under way,
    // which is the moment when old endpoints could still be read.
    const leaving = app.client.setUserFromJwtToken(undefined, undefined, false);
    const next = new LanControlService({ ...app, logger: new OvLogger() });
    await Promise.all([leaving, next.load()]);
    expect(next.devices).toEqual([]);
  },
);

test("an address that is silent, redirects or is another device's by now is passed over; a command that was answered is not sent again", async () => {
  const { lan, id, send } = await learned();
  // Spoils only the first request. The next one reaches the real device by its other address.
  send.mockResolvedValueOnce(Response.redirect("http://example.com/"));
  expect(await lan.state(id)).toBeDefined();
  // Two calls in all: the redirecting address and the one that worked, so learning itself sent
  // nothing through `send`. With "manual", fetch doesn't follow a redirect, which would carry the
  // request to another host.
  expect(send.mock.calls.map(([, init]) => init?.redirect)).toEqual(["manual", "manual"]);
  // One address that refuses isn't enough to forget the token while another still accepts it.
  send.mockResolvedValueOnce(new Response("", { status: 403 }));
  expect(await lan.state(id)).toBeDefined();

  // Drops the recorded calls so that only this command is counted. The page contains the word
  // "success" but isn't an explicit yes, and since something did answer, the command isn't
  // repeated at the second address.
  send.mockClear().mockResolvedValueOnce(new Response("<html>success</html>"));
  await expect(lan.control(id, hornOn)).rejects.toThrow("in time");
  expect(send).toHaveBeenCalledOnce();

  // Fakes just the two timer functions, so that the wait for a silent address can be skipped.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  send.mockReturnValueOnce(new Promise(() => undefined));
  // Awaiting it here would hang, because the first address never answers and the clock moves only
  // on the next line. Within those 4000 ms the service gives up on that address and tries the
  // other.
  const switched = lan.control(id, hornOn);
  await vi.advanceTimersByTimeAsync(4000);
  await expect(switched).resolves.toBeUndefined();
});

test.each([
  [{ ip: "192.168.1.20", host: "kc8" }, ["http://192.168.1.20:80", "http://kc8.local:80"]],
  [{ ip: "172.31.0.9", port: "8080" }, ["http://172.31.0.9:8080"]],
  [{ ip: "8.8.8.8", host: "kc8.local" }, ["http://kc8.local:80"]],
  [{ ip: "172.32.0.9" }, undefined],
  [{ ip: "127.0.0.1" }, undefined],
  [{ ip: "010.0.0.1" }, undefined],
  [{ ip: "192.168.1.20.example.com" }, undefined],
  [{ ip: "192.168.1.20:80@example.com" }, undefined],
  [{ host: "example.com/" }, undefined],
  [{ ip: "10.0.0.1", port: "80@example.com" }, ["http://10.0.0.1:80"]],
  [{ ip: "10.0.0.1", token: "" }, undefined],
  [{ ip: "10.0.0.1", enabled: undefined }, undefined],
])("the token of the pairing %j goes to %j", (pairing, bases) => {
  const endpoint = LanEndpoint.fromPairing(JSON.stringify({ token: "t", enabled: 1, ...pairing }), "", 0);
  expect(endpoint && LanEndpoint.bases(endpoint)).toEqual(bases);
});

test("only a plain yes is one", () => {
  const replies = [
    { success: true },
    { status: "success" },
    { result: "success" },
    { success: false },
    "success",
    {},
  ];
  // The bare string fails although it says "success": the yes must be a member of an object.
  expect(replies.map(isAccepted)).toEqual([true, true, true, false, false, false]);
});

test("a state is read with what it has", () => {
  // The output has index 2 and a blank name, so it is called "Output 3", counted from 1. Its `v`
  // is text rather than a number and reads as 0, and the entry "odd" is skipped.
  const { out, readings } = LanState.fromJson({
    out: [{ id: 2, n: " ", v: "1" }, "odd"],
    sensors: [
      { i: 0, type: 3, t: "21.5", h: 40 },
      { i: 1, n: "Flow", type: 8, t: 3 },
    ],
    energy: [{ i: 0, p: 5 }],
  });
  expect(out).toEqual([{ i: 2, n: "Output 3", v: 0 }]);
  // Missing values differ by kind: a sensor without `h` shows no humidity, while a meter with only
  // `p` shows 0 for the rest. Type 8 gets no unit.
  expect(
    readings.map(({ name, values }) => [name, ...values.map(({ value, unit }) => value + unit)]),
  ).toEqual([
    ["Sensor 1", "21.5°C", "40%"],
    ["Flow", "3"],
    ["Meter 1", "5W", "0V", "0kWh"],
  ]);
});
