/*
 * Runs `NfcLaunchService` against simulated devices, from a tapped tag to the calls that a device
 * receives. `phone` signs somebody in and builds the service with fakes for the questions, the
 * messages and the app lock. The tests then disturb the network, the clock or the session, and
 * compare what the device received, what was told last and what is left in the stored queue.
 */
import { expect, test, vi } from "vitest";
import { createStore } from "zustand/vanilla";
import { signedOut } from "@/core/auth/LoginState";
import type { NfcHost } from "@/platform/radios/nfc";
import { brandForTests } from "@/utils/services/brand/testing";
import { callDevice } from "@/utils/services/device/callDevice";
import { CloudStatus } from "@/utils/services/cloud/CloudStatus";
import { Commands } from "@/utils/services/device/Commands";
import { LiveValues } from "@/utils/services/live/LiveValues";
import { OvLogger } from "@/utils/services/logger/OvLogger";
import { thing } from "@/utils/services/device/thing";
import { KestrinNfcAction } from "./KestrinNfcAction";
import { hearTags, NfcLaunchService } from "./NfcLaunchService";
import { NfcQueue } from "./NfcQueue";
import type { NfcStep } from "./NfcStep";

const at = brandForTests();
/**
 * Has to be the key under which the queue is really stored. With a wrong one, the checks that
 * nothing is left would pass without proving anything.
 */
const queueKey = "kestrin_nfc_queue";
const hornOn: NfcStep = { kind: "output", number: 6, value: 1 };

const phone = async (name = "KC8-1001", who: "admin" | "viewer" = "admin") => {
  const app = at.startApp();
  await app.signIn(who);
  const user = await app.client.getUserService().getUser();
  const login = { state: createStore(() => ({ ...signedOut, user })) };
  // `ask` answers no unless a test overrides it, so a tap that leads to a question switches
  // nothing by default.
  const people = {
    tell: vi.fn<(sentence: string) => undefined>(),
    canAsk: () => true,
    ask: vi.fn<(title: string, why?: string) => Promise<boolean>>(async () => false),
  };
  // Resolves at once, as on an unlocked phone.
  const appLock = { whenUnlocked: vi.fn<() => Promise<void>>(async () => undefined) };
  const commands = new Commands();
  const live = new LiveValues(() => () => undefined);
  const cloudStatus = new CloudStatus(async () => true);
  const logger = new OvLogger();
  const offlineCache = { get: async () => undefined, put: async () => undefined };
  const needs = { ...app, login, appLock, commands, live, cloudStatus, logger, offlineCache };
  const service = new NfcLaunchService(needs, people);
  const device = at.simulator.world.devices.named(name)!;
  const tag = (step: NfcStep) => KestrinNfcAction.of(device.record.id, "", step, "");
  // A second queue over the same storage as the service's, so that tests can store entries without
  // a failed tap.
  const queue = new NfcQueue(app.storage);
  return {
    ...{ app, appLock, commands, login, people, service, device, tag },
    // The target is named after the output, such as `do6` for number 6. `by` is the owner of the
    // entry, by default whoever is signed in.
    enqueue: (step: NfcStep, by = user.id?.id) =>
      queue.add(tag(step), thing(device.record.id, `do${step.number}`), by),
    said: () => people.tell.mock.lastCall?.[0],
    // Counts every call whose method starts with "set", including those made by hand. Reads such
    // as `getFlag9` and infrared codes are left out.
    switched: () => device.received.filter(({ method }) => method.startsWith("set")),
  };
};

// This device counts outputs from 0, so output 6 goes out as index 5, while flag 2 stays 2. A
// toggle is sent as a fixed value, the opposite of the present state, which is why the second tap
// on the flag sends 0.
test("a toggle speaks as its device counts", async () => {
  const { service, tag, switched } = await phone("KC8-1002");
  await service.tap(tag({ kind: "output", number: 6 }));
  await service.tap(tag({ kind: "flag", number: 2 }));
  await service.tap(tag({ kind: "flag", number: 2 }));
  expect(switched().map(({ method, params }) => [method, params])).toEqual([
    ["setRelay", { index: 5, value: 1 }],
    ["setFlag", { index: 2, value: 1 }],
    ["setFlag", { index: 2, value: 0 }],
  ]);
});

test("a toggle that people are asked about turns over what is so when they say yes", async () => {
  const { service, tag, people, device, switched } = await phone("KC8-1002");
  // The output is turned on while the question is open. A state read before the question would
  // give 1 again, so the expected 0 proves that it is read after the answer.
  people.ask.mockImplementationOnce(async () => {
    device.callLocally("setRelay", { index: 5, value: 1 });
    return true;
  });
  await service.tap(tag({ kind: "output", number: 6 }), true);
  expect(switched().at(-1)?.params).toEqual({ index: 5, value: 0 });
});

test("behind the lock screen a tag switches nothing; after a minute, or for the next one, no more", async () => {
  const { app, appLock, service, tag, switched } = await phone();
  // Keeps the next tap waiting until the test calls `unlock`.
  let unlock!: () => void;
  const lock = () => appLock.whenUnlocked.mockReturnValueOnce(new Promise((resolve) => (unlock = resolve)));
  lock();
  const tapped = service.tap(tag(hornOn));
  expect(switched()).toEqual([]);
  unlock();
  await tapped;
  expect(switched()).toHaveLength(1);

  lock();
  // Only the date is faked, so real timers still run. The 61 seconds are just over the minute for
  // which a waiting tag counts.
  vi.useFakeTimers({ toFake: ["Date"] });
  const forgotten = service.tap(tag(hornOn));
  vi.setSystemTime(Date.now() + 61_000);
  unlock();
  await forgotten;
  expect(switched()).toHaveLength(1);

  lock();
  const left = service.tap(tag(hornOn));
  // Somebody else signs in before the phone is unlocked, so the tag tapped earlier must not run in
  // the new session.
  await app.signIn("demo");
  unlock();
  await left;
  expect(switched()).toHaveLength(1);
});

test("a state that is refused is none: after three reads nothing is switched or kept", async () => {
  const { app, service, tag, said, device } = await phone();
  await service.tap(tag({ kind: "flag", number: 9 }));
  // A toggle needs the present state first. With all three reads refused there is no value to
  // send, and nothing is queued either.
  expect(device.received.map(({ method }) => method)).toEqual(["getFlag9", "getFlag9", "getFlag9"]);
  expect([said(), await app.storage.getItem(queueKey)]).toEqual([
    "NFC: couldn’t reach Packing line",
    undefined,
  ]);
});

test("a code is sent once; a viewer sends nothing", async () => {
  const { service, tag, device } = await phone();
  await service.tap(tag({ kind: "ir", number: 5 }));
  const viewer = await phone("KC8-1001", "viewer");
  await viewer.service.tap(tag(hornOn));
  expect(viewer.said()).toContain("You are not allowed");
  // The one call is the infrared code, so this shows both that it wasn't repeated and that the
  // viewer's tap never reached the device.
  expect(device.received).toHaveLength(1);
});

test("what the platform denies is neither tried again nor kept for later", async () => {
  const { app, service, tag, said, switched } = await phone();
  // Only one request is denied. A second try would succeed and show up in `switched`, so the empty
  // list proves that there was none.
  at.simulator.trouble.requests({ path: "/api/plugins/rpc", status: 403, errorCode: 20, times: 1 });
  await service.tap(tag(hornOn));
  expect(said()).toContain("You are not allowed");
  // A fresh random id belongs to no device.
  await service.tap({ ...tag(hornOn), deviceId: crypto.randomUUID() });
  expect(said()).toContain("may have been removed");
  expect([switched(), await app.storage.getItem(queueKey)]).toEqual([[], undefined]);
});

test("while the names can't be read a tap asks, and a replay waits until they can", async () => {
  const { service, tag, people, switched, enqueue } = await phone();
  // The two failures are used up by the tap and the first replay, so the second replay can read
  // the names.
  at.simulator.trouble.requests({ path: "/brand/api/devices/channels", status: 500, times: 2 });
  await service.tap(tag(hornOn));
  await enqueue(hornOn);
  await service.retryQueue();
  // The question says "Output 6" because the output's own name couldn't be read. The replay must
  // not ask or tell anything itself, so there is just this one question.
  expect(people.ask.mock.calls).toEqual([["Turn on Output 6?"]]);
  expect([switched(), people.tell.mock.calls]).toEqual([[], []]);
  await service.retryQueue();
  expect(switched()).toHaveLength(1);
});

test("a tag that is tapped without network, just after the start, runs once the network is there", async () => {
  const { service, tag, said, switched } = await phone();
  at.simulator.trouble.cloudDown(true);
  await service.tap(tag(hornOn));
  // The sentence promises another try, which the queue has to keep once the network is back.
  expect([said(), switched()]).toEqual([expect.stringContaining("It is tried again"), []]);
  at.simulator.trouble.cloudDown(false);
  await service.retryQueue();
  expect(switched()).toHaveLength(1);
});

test("what was switched by a newer tag isn't switched back by an older one that was kept", async () => {
  const { service, tag, switched } = await phone();
  at.simulator.trouble.cloudDown(true);
  await service.tap(tag(hornOn));
  at.simulator.trouble.cloudDown(false);
  // Aims at the same output as the tag that was kept. If the replay still ran the older one, a
  // value of 1 would follow this 0.
  await service.tap(tag({ ...hornOn, value: 0 }));
  await service.retryQueue();
  expect(switched().map(({ params }) => params)).toEqual([{ index: 6, value: 0 }]);
});

test("what somebody has switched by hand since isn't switched back by a tag that was kept", async () => {
  const { app, service, tag, switched, device } = await phone();
  at.simulator.trouble.cloudDown(true);
  await service.tap(tag(hornOn));
  at.simulator.trouble.cloudDown(false);
  // Switches on and then off past the service, so the output ends as off and the kept tag would
  // turn it on again. Time passes after each call, so that these changes are clearly later than
  // the tag.
  for (const value of [1, 0]) {
    const params = { index: 6, value };
    await callDevice(app.client, device.record.id, { method: "setOutput", params, refusedBy: "usual" });
    at.pass(1000);
  }
  await service.retryQueue();
  // Both calls are those made by hand. A third would come from the replay.
  expect(switched()).toHaveLength(2);
  expect(await app.storage.getItem(queueKey)).toBeUndefined();
});

test("the answer to an older tag, which comes last, isn't told as the newest", async () => {
  const { service, tag, said } = await phone();
  // Only the first request is delayed, so the second tag gets its answer before the first.
  at.simulator.trouble.requests({ path: "/api/plugins/rpc", delay: 700, times: 1 });
  const first = service.tap(tag(hornOn));
  // Waits until the first tag is under way. Otherwise the second might be the one that is delayed.
  await vi.waitFor(() => expect(said()).toMatch(/^Running .*on”/));
  await service.tap(tag({ ...hornOn, value: 0 }));
  await first;
  expect(said()).toMatch(/^Done: .*off”/);
});

test("who stops what a tag starts ends its tries, and what is kept of it", async () => {
  const { service, tag, commands, people, switched, device } = await phone();
  // Sends nothing itself. It only announces a stop for the same target as the tag, `do6`.
  const stop = () =>
    commands.send({ to: thing(device.record.id, "do6"), stops: true, send: async () => undefined });
  // The first try fails with a 504, so there is a further try for the stop to end.
  at.simulator.trouble.requests({ path: "/api/plugins/rpc", status: 504, times: 1 });
  const tapped = service.tap(tag(hornOn));
  await vi.waitFor(() => expect(people.tell).toHaveBeenCalled());
  await Promise.all([stop(), tapped]);

  // The second half is about a tag that has already been queued: the stop must remove it, or the
  // replay would switch the output.
  at.simulator.trouble.cloudDown(true);
  await service.tap(tag(hornOn));
  at.simulator.trouble.cloudDown(false);
  await stop();
  await service.retryQueue();
  expect(switched()).toEqual([]);
});

test("nobody guesses how a device counts, and no retry is promised that wasn't stored", async () => {
  const { app, service, tag, said, switched } = await phone("KC8-1002");
  // Without telemetry the service can't know whether output 6 is index 5 or 6 on this device, so
  // it must not send either.
  at.simulator.trouble.requests({ path: "/api/plugins/telemetry", status: 500, times: 2 });
  // Unreadable content in the storage must not prevent a new entry from being kept.
  await app.storage.setItem(queueKey, "{broken");
  await service.tap(tag(hornOn));
  expect(said()).toContain("It is tried again");
  // Now storing fails, so the message may no longer promise another try.
  vi.spyOn(app.storage, "setItem").mockRejectedValueOnce(new Error("full"));
  await service.tap(tag(hornOn));
  expect([said(), switched()]).toEqual([expect.stringContaining("couldn’t reach"), []]);
});

test("a replay runs the user's own of the last 15 minutes, and keeps what fails again", async () => {
  const { app, service, device, enqueue, said, switched } = await phone();
  // Will be 16 minutes old at the last replay, 2 and then 14, and so too old to run. The two
  // entries added later will be 14 minutes old.
  await enqueue({ ...hornOn, number: 1 });
  at.pass(2 * 60_000);
  await enqueue({ ...hornOn, number: 2 }, "somebody else");
  await enqueue(hornOn);
  device.disconnect();
  // The device is offline, so this replay fails and has to leave the entry in place.
  await service.retryQueue();
  vi.setSystemTime(Date.now() + 14 * 60_000);
  device.connect();
  // Two replays at once must still send the entry only once.
  await Promise.all([service.retryQueue(), service.retryQueue()]);
  expect(switched().map(({ params }) => params)).toEqual([{ index: 6, value: 1 }]);
  expect([said(), await app.storage.getItem(queueKey)]).toEqual([
    expect.stringContaining("has now run"),
    undefined,
  ]);
});

test("the queue holds the newest twenty, and what is added during a replay stays", async () => {
  const { app, tag } = await phone();
  const queue = new NfcQueue(app.storage);
  // The adds aren't awaited, so they must not overwrite one another. With 21 entries for twenty
  // places, number 1 drops out.
  for (let number = 1; number <= 21; number++) void queue.add(tag({ ...hornOn, number }), thing(), "me");
  const run: unknown[] = [];
  const replay = () =>
    queue.replay("me", async ({ params }) => {
      // `push` returns the new length, so number 22 is added during the twentieth run, that of
      // number 21.
      if (run.push(params["index"]) === 20) await queue.add(tag({ ...hornOn, number: 22 }), thing(), "me");
      return { stays: false };
    });
  await replay();
  await replay();
  // The first replay runs 2 to 21 and the second runs 22, which makes 21 numbers starting at 2.
  expect(run).toEqual(Array.from({ length: 21 }, (_, place) => place + 2));
});

test("a tag that starts the app waits for the session; a second one meanwhile is dropped", async () => {
  const { service, login, tag, switched } = await phone();
  const signedIn = login.state.getState();
  // Signs out before the tag arrives, so the service has to wait for a session.
  login.state.setState(signedOut as typeof signedIn, true);
  const payloadOf = (step: NfcStep) => ({ payload: JSON.stringify(tag(step)), isFromPhone: true });
  const host = {
    consumeNfcAction: vi.fn<NfcHost["consumeNfcAction"]>(async () => payloadOf(hornOn)),
    addListener: vi.fn<NfcHost["addListener"]>(async () => undefined),
  };
  const starting = hearTags((sent) => service.handle(sent), host);
  await vi.waitFor(() => expect(host.consumeNfcAction).toHaveResolved());
  // Calls the listener that `hearTags` registered, while the first tag is still waiting. Output 7
  // must not appear among the calls afterwards.
  await host.addListener.mock.lastCall![1](payloadOf({ ...hornOn, number: 7 }));
  login.state.setState(signedIn, true);
  await starting;
  expect(switched().map(({ params }) => params)).toEqual([{ index: 6, value: 1 }]);
});

test("what another app may have sent in place of the phone runs only when people say so", async () => {
  const { service, people, tag, switched } = await phone();
  // The payload comes without `isFromPhone`, which is what makes the service ask first.
  const payload = JSON.stringify(tag(hornOn));
  const host = { consumeNfcAction: async () => ({ payload }), addListener: async () => undefined };
  await hearTags((sent) => service.handle(sent), host);
  // The tag was made with an empty name and label, so the names in this question come from what
  // the app knows about the device.
  expect(people.ask).toHaveBeenCalledWith("Run “Horn → on” on Packing line?", expect.any(String));
  expect(switched()).toEqual([]);
  people.ask.mockResolvedValueOnce(true);
  await hearTags((sent) => service.handle(sent), host);
  expect(switched()).toHaveLength(1);
});
