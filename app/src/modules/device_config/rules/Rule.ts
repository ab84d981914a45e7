import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { cfgInt, cfgOn, cfgStr } from "../frame/values";

/** A rule as the list tells of it. */
export type RuleSummary = Readonly<ReturnType<typeof readSummary>>;

export const readSummary = (json: JsonObject) => ({
  id: cfgInt(json["id"]),
  name: cfgStr(json["name"]),
  isOn: cfgOn(json["enable"]),
  conditions: cfgInt(json["if_num"]),
  actions: cfgInt(json["then_num"]),
  elseActions: cfgInt(json["else_num"]),
});

/** A condition or an action. Its values are the device's own, and those without a field are saved unchanged. */
export interface RuleItem {
  /** Its key while it is edited. Never sent. */
  readonly uid: number;
  readonly values: JsonObject;
  readonly isNew?: boolean;
}

export type ItemList = "if_items" | "then_items" | "else_items";

export interface Rule extends Readonly<Record<ItemList, readonly RuleItem[]>> {
  /** Its name, whether it runs, and how. */
  readonly settings: JsonObject;
}

/** Numbered by position, so that reading the same rule twice gives equal results. */
const itemsOf = (list: unknown): RuleItem[] => read.objects(list).map((values, uid) => ({ uid, values }));

let lastUid = 1000;
/** For an item that people add. */
export const itemOf = (values: JsonObject): RuleItem => ({ uid: ++lastUid, values });

/** Leaves out all other members, which the device may change by itself. */
export const readRule = ({ if_items, then_items, else_items, ...reply }: JsonObject): Rule => ({
  settings: Object.fromEntries(settingKeys.map((key) => [key, reply[key]])),
  if_items: itemsOf(if_items),
  then_items: itemsOf(then_items),
  else_items: itemsOf(else_items),
});

const settingKeys = ["name", "enable", "relation", "scenario_mode", "cooldown_s"];

const valuesOf = (items: readonly RuleItem[]) => items.map(({ values }) => values);

export const ruleToJson = (slot: number, { settings, if_items, then_items, else_items }: Rule) => ({
  id: slot,
  name: cfgStr(settings["name"]),
  enable: cfgInt(settings["enable"]),
  relation: cfgInt(settings["relation"]),
  scenario_mode: cfgInt(settings["scenario_mode"]),
  cooldown_s: cfgInt(settings["cooldown_s"]),
  if_items: valuesOf(if_items),
  then_items: valuesOf(then_items),
  else_items: valuesOf(else_items),
  if_num: if_items.length,
  then_num: then_items.length,
  else_num: else_items.length,
});
