import type { Authority } from "@kestrin/client";
import { expect, test } from "vitest";
import { KestrinPermissions as may } from "./permissions";

const user = (kestrinPermissions?: unknown, authority: Authority = "CUSTOMER_USER") => ({
  authority,
  additionalInfo: { kestrinPermissions },
});

/** The names of everything that `holder` may do. */
const rightsOf = (holder: Parameters<typeof may.isAdmin>[0]) => [
  ...(["dashboards", "fleet"] as const).filter((right) => may.page(holder, right)),
  ...(["control", "rename", "config"] as const)
    .filter((right) => may.device(holder, right))
    .map((right) => `device ${right}`),
  ...(["edit", "rename", "rearrange"] as const)
    .filter((right) => may.dash(holder, right))
    .map((right) => `dash ${right}`),
  ...["ir", "rf"].filter((section) => may.deviceSection(holder, section)),
  ...(may.hasDeviceConfig(holder) ? ["settings"] : []),
  ...(may.anyAi(holder) ? ["ai"] : []),
];

const everything =
  "dashboards, fleet, device control, device rename, device config, dash edit, dash rename, dash rearrange, ir, rf, settings, ai";
const defaults = "dashboards, device rename, dash edit, dash rename";
const refused = { pages: {}, dash: { edit: false }, device: {}, deviceSections: {}, ai: {} };

test.each([
  ["nobody signed in", undefined, defaults],
  ["no map", user(), defaults],
  ["a map that is no object", user("all"), defaults],
  ["an administrator despite a map that refuses all", user(refused, "TENANT_ADMIN"), everything],
  ["a map that refuses all", user(refused), ""],
  ["an empty map", user({}), "dash edit, dash rename"],
  ["an expired map", user({ ...refused, expiry: Date.now() - 1 }), defaults],
  ["a map that still holds", user({ ...refused, expiry: Date.now() + 60_000 }), ""],
  ["a text for a date", user({ ...refused, expiry: "1" }), ""],
  [
    "settings as a whole",
    user({ dash: { edit: false }, device: { config: true } }),
    "device config, ir, rf, settings",
  ],
  ["one settings page", user({ dash: { edit: false }, deviceSections: { ir: true } }), "ir, settings"],
  ["rearranging without editing", user({ dash: { edit: false, rearrange: true } }), ""],
  ["rearranging", user({ dash: { rearrange: true, rename: null } }), "dash edit, dash rearrange"],
  ["texts in place of true", user({ dash: { edit: "true" }, pages: { fleet: "true" }, ai: { chat: 1 } }), ""],
])("%s", (_, holder, rights) => {
  expect(rightsOf(holder).join(", ")).toBe(rights);
});
