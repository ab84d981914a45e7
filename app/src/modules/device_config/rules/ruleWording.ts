/*
 * Puts rules and their items into words for the list and the editor's lines. `itemSentence` splits
 * an item into a subject, which is a channel or the days, and what is said of it, joined from the
 * fields that apply. Numbers are read through `cfgInt` or `cfgDouble`, since the items are plain
 * JSON.
 */
import type { JsonObject } from "@kestrin/client";
import { twoDigits } from "@/utils/format";
import { S } from "@/generated/S";
import { weekdayText } from "@/utils/days";
import { fromTo } from "@/utils/locale/texts";
import { cfgDouble, cfgInt } from "../frame/values";
import type { ItemField, ItemKind } from "./kinds/ItemKind";
import type { RuleSummary } from "./Rule";
import { channelName, type Sources } from "./sources";
import { daysOf } from "./week";

export const ruleName = ({ id, name }: RuleSummary) => name || S.difRule(id);

export const ruleCounts = ({ conditions, actions, elseActions }: RuleSummary) =>
  fromTo(S.difConditions(conditions), S.difActions(actions)) +
  (elseActions > 0 ? ` · ${S.difElseN(elseActions)}` : "");

export const shownFields = (kind: ItemKind, item: JsonObject) =>
  kind.fields.filter(({ when }) => when?.(item) ?? true);

const fieldWords = ({ key, options, decimal, says = String }: ItemField, item: JsonObject) => {
  const value = (decimal ? cfgDouble : cfgInt)(item[key]);
  if (!options) return says(value);
  // A stored code that is not among the options shows as "?", so that it is not mistaken for a
  // valid choice.
  return options.find((option) => option.value === value)?.label ?? "?";
};

const daysText = (days: readonly number[]) => {
  const names = days.map((day) => weekdayText(day));
  if (days.length === 7) return S.auEveryDay;
  // In a run, day minus position stays the same: Monday to Friday is 1 to 5 at 0 to 4, always 1.
  // Sunday with Saturday is only two days, so they are listed. A run across the week's end, such
  // as 0, 5, 6, is listed too.
  const isRun = days.length > 2 && days.every((day, at) => day - at === days[0]);
  return isRun ? `${names[0]}–${names.at(-1)}` : names.join(", ");
};

/** An item in a line: what it is about, and what is said of that. "Hall" and "Temperature > 27". */
export function itemSentence(kind: ItemKind | undefined, item: JsonObject, sources: Sources) {
  if (!kind) return { subject: S.difType(cfgInt(item["type"])), says: "" };
  if (kind.isSchedule)
    return {
      subject: daysText(daysOf(cfgInt(item["week"]))) || kind.label,
      says: `${twoDigits(cfgInt(item["hour"]))}:${twoDigits(cfgInt(item["minute"]))}`,
    };
  const { channels, label, noun = label } = kind;
  // Stored from 0 and shown from 1, so an unnamed output with index 2 becomes number 3.
  const index = cfgInt(item["index"]);
  return {
    subject: channels ? (channelName(sources, channels, index) ?? `${noun} ${index + 1}`) : label,
    says: shownFields(kind, item)
      .map((field) => fieldWords(field, item))
      .filter(Boolean)
      .join(" "),
  };
}
