import { expect, test, vi } from "vitest";
import { HeldBack } from "./HeldBack";
import { createRequestLock } from "./requestLock";

const rpc = (method: string, params: object = {}) => ({
  method: "POST",
  path: "/api/plugins/rpc/twoway/d1",
  body: { method, params },
});

test("what lasts waits for the PIN, and what people do at a wall doesn't", async () => {
  const hold = createRequestLock(async () => false, ["/api/phone"]);
  for (const request of [
    { method: "DELETE", path: "/api/device/d1" },
    { method: "POST", path: "/api/customer/public/dashboard/b1" },
    { method: "POST", path: "/api/homes/h1/invite" },
    rpc("irrf", { kind: "ir", cmd: "delete", id: 3 }),
    rpc("zigbee", { action: "network", op: "factory_reset" }),
    rpc("homekit", { action: "get" }),
    rpc("wled.deletePreset"),
    // A vehicle forgets its zones.
    rpc("setConfig", { section: "geofence", data: { zones: [] } }),
    { method: "POST", path: "/api/reports", body: { recipients: "stranger@elsewhere.example" } },
    { method: "PUT", path: "/api/presence/p1/sharing", body: { sharing: true } },
    { method: "POST", path: "/api/automations" },
    { method: "POST", path: "/api/automations/a1/enabled" },
    { method: "POST", path: "/api/automations/swap-device" },
    { method: "PUT", path: "/api/scenes/s1" },
    { method: "PUT", path: "/api/maintenance/plans/p1" },
    { method: "POST", path: "/api/maintenance/plans" },
    { method: "PATCH", path: "/api/reports/r1" },
    { method: "POST", path: "/api/fleet/drivers" },
  ])
    await expect(hold(request)).rejects.toThrow(HeldBack);
  for (const request of [
    { method: "GET", path: "/api/customer/c1" },
    { method: "DELETE", path: "/api/phone" },
    { method: "POST", path: "/api/homes/h1/control" },
    { method: "POST", path: "/api/reports/r1/run" },
    { method: "POST", path: "/api/maintenance/plans/p1/service" },
    { method: "POST", path: "/api/fleet/reminders/r1/service" },
    { method: "PUT", path: "/api/user/settings" },
    { method: "PUT", path: "/api/notifications/read" },
    { method: "POST", path: "/api/automations/a1/run" },
    { method: "POST", path: "/api/automations/geofence" },
    { method: "POST", path: "/api/scenes/s1/run" },
    rpc("setOutput", { index: 1, value: 1 }),
    rpc("getConfig", { section: "geofence" }),
    rpc("irrf", { kind: "ir", cmd: "send", id: 3 }),
  ])
    expect(hold(request)).toBeUndefined();
});

test("what one tap sends is asked for once", async () => {
  const passes = vi.fn<() => Promise<boolean>>(async () => true);
  const hold = createRequestLock(passes, []);
  const request = { method: "DELETE", path: "/api/device/d1" };
  await Promise.all([hold(request), hold(request)]);
  await hold(request);
  expect(passes).toHaveBeenCalledOnce();
});

test("a question that could not be shown is asked again", async () => {
  const passes = vi.fn<() => Promise<boolean>>(async () => true);
  passes.mockRejectedValueOnce(new Error("The question was not loaded"));
  const hold = createRequestLock(passes, []);
  const request = { method: "DELETE", path: "/api/device/d1" };
  await expect(hold(request)).rejects.toThrow("not loaded");
  await vi.waitFor(() => hold(request));
});
