/*
 * Defines the ready-made sets of rights, from the viewer up to full access, and the AI plans that
 * they contain. Each tier above the viewer spreads the lists of the one below and adds to them, so
 * a right given to a lower tier also reaches all higher ones. Labels are functions, so translated
 * ones are looked up when they are shown and not when the module loads.
 */
import { S } from "@/generated/S";
import type { DashboardRight, DeviceRight, PageRight } from "@/utils/permissions";

/**
 * `as const` keeps the literal keys, from which `AiFeature` is derived. A key added here also
 * joins the plans that use the whole list.
 */
export const allAiKeys = [
  "chat",
  "insights",
  "analytics",
  "obd",
  "triage",
  "rules",
  "dashboard",
  "search",
  "forecast",
  "export",
  "compare",
] as const;
export type AiFeature = (typeof allAiKeys)[number];

/** A preset of the AI part of a permission map. A limit of -1 means unlimited. */
export interface AiPlan {
  readonly key: string;
  readonly label: () => string;
  readonly features: readonly AiFeature[];
  readonly daily: number;
  readonly monthly: number;
}

/** A preset of a whole map. */
export interface AccessTier {
  readonly key: string;
  readonly label: () => string;
  readonly description: () => string;
  readonly pages: readonly PageRight[];
  readonly dash: readonly DashboardRight[];
  readonly device: readonly DeviceRight[];
  readonly ai: AiPlan;
}

const noAi: AiPlan = { key: "none", label: () => S.prmNoAi, features: [], daily: 0, monthly: 0 };
const freeAi: AiPlan = { key: "free", label: () => S.prmFree, features: ["chat"], daily: 20, monthly: 300 };
const standardAi: AiPlan = {
  key: "standard",
  label: () => "Standard",
  features: ["chat", "insights", "analytics", "search", "export"],
  daily: 200,
  monthly: 4000,
};
const proAi: AiPlan = { key: "pro", label: () => "Pro", features: allAiKeys, daily: 1000, monthly: 20_000 };

/**
 * Not every plan belongs to a tier: no tier includes "enterprise".
 */
export const aiPlans: readonly AiPlan[] = [
  noAi,
  freeAi,
  standardAi,
  proAi,
  { key: "enterprise", label: () => "Enterprise", features: allAiKeys, daily: -1, monthly: -1 },
];

/** The rights of people without a map, or with an expired one. */
export const viewer: AccessTier = {
  key: "viewer",
  label: () => S.prmViewer,
  description: () => S.prmViewerDesc,
  pages: ["dashboards"],
  dash: ["edit", "rename"],
  device: ["rename"],
  ai: noAi,
};

const operator: AccessTier = {
  key: "operator",
  label: () => S.prmOperator,
  description: () => S.prmOperatorDesc,
  pages: [
    "dashboards",
    "operations",
    "devices",
    "alarms",
    "health",
    "energy",
    "water",
    "environment",
    "production",
    "notifications",
  ],
  dash: [...viewer.dash, "rearrange"],
  device: [...viewer.device, "control"],
  ai: freeAi,
};

/**
 * With these additions a manager has 15 pages, 10 of them from the operator, and 5 dashboard
 * rights.
 */
const manager: AccessTier = {
  key: "manager",
  label: () => S.prmManager,
  description: () => S.prmManagerDesc,
  pages: [...operator.pages, "fleet", "assets", "dataExport", "scheduler", "automation"],
  dash: [...operator.dash, "addWidgets", "deleteWidgets"],
  device: [...operator.device, "config"],
  ai: standardAi,
};

/**
 * `key`, the texts, `pages` and `ai` have to follow the spread to replace the manager's. The
 * dashboard and device rights stay the manager's own.
 */
export const pro: AccessTier = {
  ...manager,
  key: "pro",
  label: () => S.prmProFull,
  description: () => S.prmProFullDesc,
  pages: [...manager.pages, "program"],
  ai: proAi,
};

/**
 * Ordered from the fewest rights to the most.
 */
export const accessTiers: readonly AccessTier[] = [viewer, operator, manager, pro];
