import type { Ground } from "../../../ground";
import type { Grant } from "../entitlements";

const basic: Grant = (key) => ["alarm.comment", "module.history"].includes(key) || key.startsWith("page.");
const operator: Grant = (key) =>
  basic(key) ||
  key.startsWith("alarm.") ||
  ["device.control", "device.remote", "module.maintenance"].includes(key);
const engineer: Grant = (key) => operator(key) || /^(device|dash|automation|firmware)\./.test(key);
const manager: Grant = () => true;

export const PRESETS = { basic, operator, engineer, manager };

/** What people have without a grant of their own. A separate function, to distinguish it from the basic preset. */
export const companyDefault: Grant = (key) => basic(key);

const BIGGER_PLANS = ["brand.whitelabel", "brand.custom_domain"];

const GROUPS: Record<string, string> = {
  page: "pages",
  dash: "dashboards",
  device: "devices",
  alarm: "alarms",
  ai: "ai",
  firmware: "firmware",
  brand: "branding",
};

const DESCRIPTIONS: Record<string, string> = {
  "automation.describe": "Draft an automation from a sentence",
  "device.control": "Switch outputs and run commands",
  "device.config": "Every section of a device’s settings",
  "alarm.shelve": "Silence an alarm for a while",
  "module.history": "What each device did, and when it was offline",
};

const featureJson = (key: string) => {
  const [family = "", name = "", section] = key.split(".");
  const label = (section ?? name).replace(/^./, (letter) => letter.toUpperCase()).replace("_", " ");
  const group = section ? "deviceSections" : (GROUPS[family] ?? "modules");
  return { key, label, group, desc: DESCRIPTIONS[key] };
};

/** Every feature that can be granted, in this plan or another, and the presets. */
export function catalogRoute({ brand, entitlements }: Ground) {
  brand.get("/api/entitlements/catalog", (request) => {
    const keys = [...new Set([...entitlements.inPlan(), ...BIGGER_PLANS])];
    return request.json({
      features: keys.map(featureJson),
      roles: Object.entries(PRESETS).map(([id, holds]) => ({ id, name: id, features: keys.filter(holds) })),
    });
  });
}
