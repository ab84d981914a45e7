/*
 * Sets up the form for one rule: it reads the slot, saves it and leaves for the device's rules
 * page once saved.
 */
import { S } from "@/generated/S";
import { pathTo } from "@/utils/paths";
import { useLeave } from "@/widgets/page/useLeave";
import { mergeAgain } from "@/utils/mergeEdits";
import { useDeviceId } from "../../frame/useConfigDevice";
import { useConfigForm } from "../../frame/useConfigForm";
import type { Rule } from "../Rule";
import { RuleApi } from "../RuleApi";
import type { Sources } from "../sources";

export interface RuleDraft extends Rule {
  /**
   * Part of the draft, so that the sections can use them for names and limits. ruleToJson doesn't
   * pick them, so they are not sent on save.
   */
  readonly sources: Sources;
}

export type ChangeRule = (change: (rule: RuleDraft) => RuleDraft) => void;

export function useRuleEditor(slot: number) {
  const id = useDeviceId();
  return useConfigForm<RuleDraft>({
    of: `rule ${slot}`,
    async read(rpc) {
      // If either call fails, the whole read fails, so there is never a draft without its sources.
      const [rule, sources] = await Promise.all([RuleApi.get(rpc, slot), RuleApi.sources(rpc)]);
      return { ...rule, sources };
    },
    // Half of one condition and half of another would switch something that nobody meant.
    merge: mergeAgain((rule, { sources }) => ({ ...rule, sources }), { slots: true }),
    write: (rpc, rule) => RuleApi.save(rpc, slot, rule),
    refused: S.difSaveRefused,
    shownIn: "deviceRules",
    onSaved: useLeave(pathTo("/devices/device/:id/config/:page", { id, page: "rules" })),
  });
}
