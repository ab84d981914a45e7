/*
 * Checks that permission maps keep their meaning when they are read, edited and stored again. Maps
 * go through `readPermsRaw` first, so a viewer's default grants are part of what the tests expect.
 * The results are compared with the detected presets and, for whole tiers, with the rights that
 * `KestrinPermissions` really gives.
 */
import { expect, test } from "vitest";
import { KestrinPermissions } from "@/utils/permissions";
import {
  applyAccessTier,
  applyAiPlan,
  detectAccessTier,
  detectAiPlan,
  readPermsRaw,
  withFlag,
  withoutUnset,
} from "./PermissionMap";
import { accessTiers, aiPlans, allAiKeys, pro } from "./presets";

const stored = (kestrinPermissions: unknown) => readPermsRaw({ kestrinPermissions });
const allAi = Object.fromEntries(allAiKeys.map((key) => [key, true]));

test("a user without a map is saved with a viewer's grants and nothing else", () => {
  // The strict comparison also fails on keys that hold undefined, so it proves that tier, expiry,
  // plan and limits are left out. The empty groups stay, because `withoutUnset` drops only null
  // and undefined.
  expect(withoutUnset(readPermsRaw(undefined))).toStrictEqual({
    pages: { dashboards: true },
    dash: { edit: true, rename: true },
    device: { rename: true },
    deviceSections: {},
    ai: {},
  });
});

// Stored groups lie over the viewer's grants and only `true` counts, so `devices: 1` changes
// nothing, while `dashboards: false` fits no tier. A daily limit of 20.5 is cut to 20 and fits the
// free plan, but 21 fits none. Without limits, the first plan with the right features is found:
// pro if all are granted.
test.each([
  ["nonsense", "viewer", "none"],
  [{ pages: [], aiLimits: 7, deviceSections: { ir: true } }, "viewer", "none"],
  [{ pages: { devices: 1, unknown: true } }, "viewer", "none"],
  [{ pages: { dashboards: false } }, undefined, "none"],
  [{ ai: { chat: true }, aiLimits: { daily: 20.5, monthly: 300 } }, undefined, "free"],
  [{ ai: { chat: true }, aiLimits: { daily: 21 } }, undefined, undefined],
  [{ ai: allAi }, undefined, "pro"],
  [{ ai: allAi, aiLimits: { daily: -1, monthly: -1 } }, undefined, "enterprise"],
])("%j reads as tier %s and plan %s", (map, tier, plan) => {
  expect([detectAccessTier(stored(map))?.key, detectAiPlan(stored(map))?.key]).toEqual([tier, plan]);
});

// After the tier and its AI plan come the numbers of page, dashboard and device rights that the
// user should have.
test.each([
  ["viewer", "none", 1, 2, 1],
  ["operator", "free", 10, 3, 2],
  ["manager", "standard", 15, 5, 3],
  ["pro", "pro", 16, 5, 3],
])(
  "the saved tier %s is enforced, clears the sections and keeps the expiry",
  (key, plan, pages, dash, device) => {
    // A day ahead, so that the map hasn't expired when the rights are checked.
    const expiry = Date.now() + 86_400_000;
    const tier = accessTiers.find((tier) => tier.key === key)!;
    // The stored plan and the open section are there to be removed: the tier empties the sections
    // and sets `aiPlan` to null, which `withoutUnset` then drops.
    const saved = withoutUnset(
      applyAccessTier(stored({ expiry, aiPlan: "pro", deviceSections: { ir: true } }), tier),
    );
    const user = { authority: "CUSTOMER_USER", additionalInfo: { kestrinPermissions: saved } } as const;

    expect(pro.pages.filter((right) => KestrinPermissions.page(user, right))).toHaveLength(pages);
    expect(pro.dash.filter((right) => KestrinPermissions.dash(user, right))).toHaveLength(dash);
    expect(pro.device.filter((right) => KestrinPermissions.device(user, right))).toHaveLength(device);
    // The stored `ir` is gone by now, so the section can only be open through the tier's device
    // rights.
    expect(KestrinPermissions.deviceSection(user, "ir")).toBe(device === 3);
    expect(saved).toMatchObject({ tier: key, expiry });
    expect(saved).not.toHaveProperty("aiPlan");
    expect([detectAccessTier(stored(saved)), detectAiPlan(stored(saved))?.key]).toEqual([tier, plan]);
  },
);

test("single edits and AI plans keep grants that this app doesn't know", () => {
  // `withFlag` stores false and doesn't remove the key. `applyAiPlan` replaces the AI grants and
  // limits but passes the sections through, so `pid` survives both steps.
  const map = applyAiPlan(
    withFlag(stored({ deviceSections: { pid: true } }), "deviceSections", "ir", false),
    aiPlans[1]!,
  );
  expect(map).toMatchObject({ deviceSections: { pid: true, ir: false }, aiPlan: "free" });
});
