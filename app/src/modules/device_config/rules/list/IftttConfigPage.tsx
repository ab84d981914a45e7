/*
 * Shows the rules of a device as a list of cards, with a button to add one and a pager below. All
 * state and commands come from one `useRules` call: the page takes the list and the add action
 * from it and hands the rest down. The button appears once the list has data, while the pager
 * stays outside `Loaded` and decides for itself whether to show.
 */
import { useEffect } from "react";
import RulesIcon from "~icons/material-symbols/account-tree-outline-rounded";
import { KsAppearIn, KsEmptyState, KsFab } from "@/config/themes";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import frame from "../../frame/ConfigScaffold.module.css";
import { whyNotRead } from "../../frame/configWording";
import { useDeviceName } from "../../frame/useConfigDevice";
import { RuleCard } from "./RuleCard";
import { SlotPager } from "./SlotPager";
import { useRules } from "./useRules";

export function IftttConfigPage() {
  // Kept whole as well as taken apart, because each card and the pager must work on this same page
  // number, total and order action. A second `useRules` call would make actions of its own.
  const rules = useRules();
  const { list, add, isBusy } = rules;
  // Preloaded while the device is asked, because nearly every visit goes on to the editor.
  useEffect(() => void import("../editor/IftttRuleEditorPage").catch(() => undefined), []);
  return (
    <KsPage
      title={S.difTitle}
      subtitle={useDeviceName()}
      onRefresh={list.reload}
      fab={list.data && <KsFab label={S.difAddRule} busy={isBusy} onTap={() => void add.run()} />}
    >
      <Loaded load={list} why={(error) => whyNotRead(error)}>
        {({ rules: shown }) => (
          <>
            <p className={frame.hint}>{S.difHint}</p>
            {shown.length === 0 && <KsEmptyState icon={RulesIcon} title={S.difNone} />}
            {shown.map((rule, at) => (
              <KsAppearIn key={rule.id} index={at}>
                <RuleCard rule={rule} rules={rules} />
              </KsAppearIn>
            ))}
          </>
        )}
      </Loaded>
      <SlotPager {...rules} />
    </KsPage>
  );
}
