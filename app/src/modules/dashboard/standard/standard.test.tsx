import { afterEach, expect, it, vi } from "vitest";
import { createDashboardEntityState } from "@/utils/dashboardState";
import { dashboardUrl } from "./dashboardUrl";
import { performAction } from "./mobileActions";

afterEach(() => vi.restoreAllMocks());

it.each([
  ["openUrl", { url: "javascript:alert(1)" }, { ok: true, value: { launched: false } }],
  ["openUrl", { url: "kestrin://device/1" }, { ok: true, value: { launched: false } }],
  ["openUrl", "nonsense", { ok: false }],
  ["makePhoneCall", { phoneNumber: "**21*555#" }, { ok: false }],
  ["showMap", { latitude: 91, longitude: 0 }, { ok: false }],
  ["setUpDevice", { transport: "pigeon", name: "KESTRIN-1" }, { ok: false }],
  ["constructor", {}, { ok: false }],
])("%s with %j opens nothing", async (action, args, answer) => {
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  expect(await performAction(action, args, document.body)).toMatchObject(answer);
  expect(open).not.toHaveBeenCalled();
});

it("puts the id and the state into the address, each encoded once", () => {
  const state = createDashboardEntityState(undefined, { entityName: "Kühlraum?>" });
  const url = dashboardUrl("https://platform.example", { id: "../a", state });
  expect(url?.href).toBe(`https://platform.example/dashboard/..%2Fa?state=${state}`);
});

it("has no address on a server that is reached in the clear", () => {
  expect(dashboardUrl("http://platform.example", { id: "a" })).toBeUndefined();
});
