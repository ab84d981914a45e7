/*
 * Pairs the key of each grantable right with the label and description that people read. There is
 * one list for pages, one for dashboards, one for devices and one for AI features, all built
 * through `def`. They are functions, so the texts are read from `S` at each call and not once when
 * the module loads. A key is unique only within its list: "rename" is both a dashboard right and a
 * device right.
 */
import { S } from "@/generated/S";
import type { DashboardRight, DeviceRight, PageRight } from "@/utils/permissions";
import type { AiFeature } from "./presets";

export interface PermDef<Key extends string = string> {
  readonly key: Key;
  readonly label: string;
  readonly description: string;
}

/**
 * Infers `Key` as the literal that was passed, so a misspelled key doesn't compile in the typed
 * lists below.
 */
const def = <Key extends string>(key: Key, label: string, description: string) => ({
  key,
  label,
  description,
});

export const pageDefs = (): PermDef<PageRight>[] => [
  def("dashboards", S.whDashboards, S.prmDashboardsDesc),
  def("operations", S.opvTitle, S.prmOperationsDesc),
  def("devices", S.dvDevices, S.prmDevicesDesc),
  def("fleet", S.prmFleet, S.prmFleetDesc),
  def("automation", S.swAutomation, S.prmAutomationDesc),
  def("energy", S.whEnergy, S.prmEnergyDesc),
  def("water", S.prmWater, S.prmWaterDesc),
  def("environment", S.prmEnvironment, S.prmEnvironmentDesc),
  def("production", S.prdTitle, S.prmProductionDesc),
  def("health", S.prmHealth, S.prmHealthDesc),
  def("notifications", S.prmAlertCenter, S.prmAlertCenterDesc),
  def("assets", S.assets, S.prmAssetsDesc),
  def("alarms", S.whAlarms, S.prmAlarmsDesc),
  def("dataExport", S.dxeTitle, S.prmExportDesc),
  def("scheduler", S.schTitle, S.prmSchedulerDesc),
  def("program", S.prmProgram, S.prmProgramDesc),
];

export const dashDefs = (): PermDef<DashboardRight>[] => [
  def("edit", S.prmEditDash, S.prmEditDashDesc),
  def("rename", S.dvRename, S.prmRenameDesc),
  def("rearrange", S.prmRearrange, S.prmRearrangeDesc),
  def("addWidgets", S.prmAddWidgets, S.prmAddWidgetsDesc),
  def("deleteWidgets", S.prmDeleteWidgets, S.prmDeleteWidgetsDesc),
];

export const deviceDefs = (): PermDef<DeviceRight>[] => [
  def("rename", S.prmRenameIcon, S.prmRenameIconDesc),
  def("control", S.prmControl, S.prmControlDesc),
  def("config", S.prmConfigure, S.prmConfigureDesc),
];

/**
 * The type rejects unknown keys but doesn't notice a missing one: a feature added to `allAiKeys`
 * needs its own entry here. The order is the same as there.
 */
export const aiDefs = (): PermDef<AiFeature>[] => [
  def("chat", S.prmChat, S.prmChatDesc),
  def("insights", S.prmInsights, S.prmInsightsDesc),
  def("analytics", S.prmAnalytics, S.prmAnalyticsDesc),
  def("obd", S.prmObd, S.prmObdDesc),
  def("triage", S.prmTriage, S.prmTriageDesc),
  def("rules", S.prmRuleAi, S.prmRuleAiDesc),
  def("dashboard", S.prmDashAi, S.prmDashAiDesc),
  def("search", S.prmSearch, S.prmSearchDesc),
  def("forecast", S.prmForecast, S.prmForecastDesc),
  def("export", S.prmReports, S.prmReportsDesc),
  def("compare", S.prmCompare, S.prmCompareDesc),
];
