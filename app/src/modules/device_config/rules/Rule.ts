import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { Row } from "@/widgets/form/rows";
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
export type RuleItem = Row<{ readonly values: JsonObject; readonly isNew?: boolean }>;

export type ItemList = "if_items" | "then_items" | "else_items";

export interface Rule extends Readonly<Record<ItemList, readonly RuleItem[]>> {
  /** Its name, whether it runs, and how. */
  readonly settings: JsonObject;
}

/** Numbered by position, so that reading the same rule twice gives equal results. */
const itemsOf = (list: unknown): RuleItem[] => read.objects(list).map((values, row) => ({ row, values }));

const settingsOf = ({ name, enable, relation, scenario_mode, cooldown_s }: JsonObject) => ({
  name: cfgStr(name),
  enable: cfgInt(enable),
  relation: cfgInt(relation),
  scenario_mode: cfgInt(scenario_mode),
  cooldown_s: cfgInt(cooldown_s),
});

/** Leaves out all other members, which the device may change by itself. */
export const readRule = ({ if_items, then_items, else_items, ...reply }: JsonObject): Rule => ({
  settings: settingsOf(reply),
  if_items: itemsOf(if_items),
  then_items: itemsOf(then_items),
  else_items: itemsOf(else_items),
});

const valuesOf = (items: readonly RuleItem[]) => items.map(({ values }) => values);

export const ruleToJson = (slot: number, { settings, if_items, then_items, else_items }: Rule) => ({
  id: slot,
  ...settingsOf(settings),
  if_items: valuesOf(if_items),
  then_items: valuesOf(then_items),
  else_items: valuesOf(else_items),
  if_num: if_items.length,
  then_num: then_items.length,
  else_num: else_items.length,
});
