/*
 * Runs the preparation for local control against the simulated brand, with its devices, users and
 * clock. The first test covers the regular run: its order, its interval and the clearing for a
 * user without the right. The second covers learning at once, through the subscription to
 * favourites and through a claimed code.
 */
import { expect, test, vi } from "vitest";
import { createStore } from "zustand/vanilla";
import { signedOut } from "@/core/auth/LoginState";
import type { Services } from "@/core/context/services";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import { brandForTests } from "@/utils/services/brand/testing";
import { OvLogger } from "@/utils/services/logger/OvLogger";
import { learnClaimed } from "./learnNow";
import { prepareLocalControl, prepareOnReturn } from "./prepareLocalControl";

const at = brandForTests();

test("favourites are learned first, again after half an hour, and forgotten with the right to control", async () => {
  const app = at.startApp();
  await app.signIn("admin");
  const user = await app.client.getUserService().getUser();
  const offlineCache = { get: async () => undefined, put: async () => undefined };
  const needs = { ...app, offlineCache, logger: new OvLogger() };
  const lan = LanControlService.instance(needs);
  const learning = vi.spyOn(lan, "learnMany");
  const { id } = at.simulator.world.devices.named("KC8-1001")!.record;
  await app.favourites.setDevices([id]);

  await prepareLocalControl(needs, user);
  await prepareLocalControl(needs, user);
  // Two runs but a single call: the second finds devices already learned and the last run too
  // recent. The favourite leads the order.
  expect(learning.mock.calls.map(([order]) => order[0])).toEqual([[id, "Packing line"]]);
  // Exactly the interval, which is enough because the comparison includes equality.
  at.pass(30 * 60_000);
  await prepareLocalControl(needs, user);
  expect(learning).toHaveBeenCalledTimes(2);

  await app.signIn("viewer");
  await prepareLocalControl(needs, await app.client.getUserService().getUser());
  // Both the list in memory and the stored endpoints have to be gone.
  expect([
    LanControlService.instance(needs).devices,
    await app.storage.getItem("kestrin_lan_endpoints"),
  ]).toEqual([[], undefined]);
});

test("a device that has just become a favourite, or was just claimed, is learned at once, also after a reset", async () => {
  const app = at.startApp();
  await app.signIn("admin");
  const user = await app.client.getUserService().getUser();
  // prepareOnReturn takes the user from the login state, so a fixed store with the signed-in user
  // stands in for it.
  const login = { state: createStore(() => ({ ...signedOut, user })) } as unknown as Services["login"];
  const offlineCache = { get: async () => undefined, put: async () => undefined };
  const needs = { ...app, login, offlineCache, logger: new OvLogger() };
  const lan = LanControlService.instance(needs);
  await prepareOnReturn(needs, true);
  // The run above has already learned devices, and followFavourites skips those. Clearing makes
  // the new favourite unknown again, and shows that the subscription outlives a clear.
  await lan.clear();

  const [line, pump] = ["KC8-1001", "KS1-2001"].map((name) => at.simulator.world.devices.named(name)!.record);
  await app.favourites.setDevice(line!.id, true);
  // The subscription starts learning without anyone awaiting it, so the test has to poll.
  await vi.waitFor(() => expect(lan.devices).toMatchObject([[line!.id, { name: "Packing line" }]]));
  await learnClaimed(needs, "KS1-2001");
  expect(lan.endpoint(pump!.id)?.name).toBe("Boiler pump");

  const { named, network } = at.simulator.world.devices;
  // The pump is already learned with its old token. The last expectation holds only if learning
  // again replaces what is stored.
  network.changeToken(named("KS1-2001")!);
  await learnClaimed(needs, "KS1-2001");
  expect(lan.endpoint(pump!.id)?.token).toBe(network.pairingOf(named("KS1-2001")!)?.token);
});
