/*
 * Describes the IF, THEN and ELSE parts of the editor as data, in the order shown. They are
 * derived from the draft, as the limits depend on the device's sources and the word between
 * conditions on the rule's relation.
 */
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { cfgOn } from "../../frame/values";
import { actionKinds } from "../kinds/actionKinds";
import { conditionKinds } from "../kinds/conditionKinds";
import type { ItemKind } from "../kinds/ItemKind";
import type { ItemList } from "../Rule";
import { mostActions, mostConditions } from "../sources";
import type { RuleDraft } from "./useRuleEditor";

export interface RuleSection {
  readonly list: ItemList;
  readonly label: string;
  readonly color: string;
  /**
   * The function itself and not its result. ItemSection remembers the kinds by it, so a new arrow
   * function at each call would have them built again every time.
   */
  readonly kinds: () => ItemKind[];
  readonly most: number;
  readonly addTitle: string;
  /** The word between two of its items. */
  readonly joiner?: string;
  /** Said while it has none. */
  readonly hint?: string;
}

export const ruleSections = ({ sources, settings }: RuleDraft): RuleSection[] => {
  // Shared by THEN and ELSE, yet the limit counts for each list by itself.
  const actions = { kinds: actionKinds, most: mostActions(sources), addTitle: S.difAddAction };
  return [
    {
      list: "if_items",
      label: S.difIf,
      color: Ks.palette.warning,
      kinds: conditionKinds,
      most: mostConditions(sources),
      addTitle: S.difAddCondition,
      joiner: cfgOn(settings["relation"]) ? S.aedAnd : S.or,
    },
    { list: "then_items", label: S.difThen, color: Ks.palette.accent, ...actions },
    { list: "else_items", label: S.difElse, color: Ks.palette.violet, hint: S.difElseHint, ...actions },
  ];
};
