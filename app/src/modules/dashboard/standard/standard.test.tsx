/*
 * Checks the borders between dashboards and the phone: which requests must open nothing, how the
 * dashboard address is encoded, and how arguments survive the way through the router.
 */
import { afterEach, expect, it, vi } from "vitest";
import { connectRouter, navigateToDashboard } from "@/utils/appRouter";
import { createDashboardEntityState } from "@/utils/dashboardState";
import { dashboardUrl } from "./dashboardUrl";
import { performAction } from "./mobileActions";

afterEach(() => vi.restoreAllMocks());

// Refused addresses are still answered with `ok: true`, as the request itself was understood.
// Wrong arguments and unknown names give `ok: false`.
it.each([
  ["openUrl", { url: "javascript:alert(1)" }, { ok: true, value: { launched: false } }],
  ["openUrl", { url: "kestrin://device/1" }, { ok: true, value: { launched: false } }],
  ["openUrl", { url: "tel:**21*555%23" }, { ok: true, value: { launched: false } }],
  ["openUrl", { url: "tel:112#06#" }, { ok: true, value: { launched: false } }],
  ["openUrl", "nonsense", { ok: false }],
  ["makePhoneCall", { phoneNumber: "**21*555#" }, { ok: false }],
  ["showMap", { latitude: 91, longitude: 0 }, { ok: false }],
  ["setUpDevice", { transport: "pigeon", name: "KESTRIN-1" }, { ok: false }],
  ["constructor", {}, { ok: false }],
])("%s with %j opens nothing", async (action, args, answer) => {
  // The mock keeps a window from opening even if a check lets an address through.
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  expect(await performAction(action, args, document.body)).toMatchObject(answer);
  expect(open).not.toHaveBeenCalled();
});

it("puts the id and the state into the address, each encoded once", () => {
  // The state comes already encoded, so it must be decoded before the query encodes it again;
  // otherwise each "%" would become "%25". The slash in the id must not lead to another path.
  const state = createDashboardEntityState(undefined, { entityName: "Kühlraum?>" });
  const url = dashboardUrl("https://platform.example", { id: "../a", state });
  expect(url?.href).toBe(`https://platform.example/dashboard/..%2Fa?state=${state}`);
});

it("has no address on a server that is reached in the clear", () => {
  expect(dashboardUrl("http://platform.example", { id: "a" })).toBeUndefined();
});

it("keeps a title and a state apart on the way to the page", () => {
  const go = vi.fn<(path: string) => void>();
  connectRouter(go);
  // Unescaped, "&" or "#" in the title would cut the query short, and "%3D" must not be decoded on
  // the way.
  navigateToDashboard("a", { dashboardTitle: "R&D #1", state: "W10%3D" });
  const { pathname, searchParams } = new URL(go.mock.calls[0]![0], location.href);
  expect(pathname).toBe("/dashboard");
  expect(Object.fromEntries(searchParams)).toEqual({ id: "a", title: "R&D #1", state: "W10%3D" });
});
