import { expect, test, vi } from "vitest";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import { AccountData } from "@/utils/services/account/AccountData";
import { brandForTests } from "@/utils/services/brand/testing";
import { OvLogger } from "@/utils/services/logger/OvLogger";
import { prepareLocalControl } from "./prepareLocalControl";

const at = brandForTests();

test("favourites are learned first, again after half an hour, and forgotten with the right to control", async () => {
  const app = at.startApp();
  await app.signIn("admin");
  const user = await app.client.getUserService().getUser();
  const offlineCache = { get: async () => undefined, put: async () => undefined };
  const needs = { ...app, offlineCache, logger: new OvLogger(), accountData: new AccountData(app.storage) };
  const lan = LanControlService.instance(needs);
  const learning = vi.spyOn(lan, "learnMany");
  const { id } = at.simulator.world.devices.named("KC8-1001")!.record;
  await app.favourites.setDevices([id]);

  await prepareLocalControl(needs, user);
  await prepareLocalControl(needs, user);
  expect(learning.mock.calls.map(([order]) => order[0])).toEqual([[id, "Packing line"]]);
  at.pass(30 * 60_000);
  await prepareLocalControl(needs, user);
  expect(learning).toHaveBeenCalledTimes(2);

  await app.signIn("viewer");
  await prepareLocalControl(needs, await app.client.getUserService().getUser());
  expect([lan.devices, await app.storage.getItem("kestrin_lan_endpoints")]).toEqual([[], undefined]);
});
