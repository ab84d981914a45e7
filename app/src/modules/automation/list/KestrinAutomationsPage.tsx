/*
 * Shows the automations with the ways to add one: the button for a new one, a description in
 * words, and the ideas. `useAutomations` supplies the list and the actions, which go on to the
 * cards, while the list also decides whether there is room for more. The ideas depend on that room
 * and on the right to describe, because tapping one opens the describe sheet with its sentence.
 * The same page serves with and without its own header.
 */
import { useEffect } from "react";
import DescribeIcon from "~icons/material-symbols/auto-fix-high";
import BoltIcon from "~icons/material-symbols/bolt-outline-rounded";
import LockIcon from "~icons/material-symbols/lock-outline";
import SwapIcon from "~icons/material-symbols/swap-horiz-rounded";
import { KsButton, KsEmptyState, KsFab, showSnack } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { useCanFeature } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { loadAhead } from "@/utils/loadAhead";
import { isFull } from "@/utils/services/brand/quota";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage, PageBody } from "@/widgets/page/KsPage";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import type { AutomationList } from "../AutomationApi";
import { showDescribeSheet } from "../draft/showDescribeSheet";
import { AutomationIdeasStrip } from "../ideas/AutomationIdeasStrip";
import { useIdeas } from "../ideas/useIdeas";
import { showSwapDevice } from "../swap/showSwapDevice";
import { AutomationCard } from "./AutomationCard";
import styles from "./list.module.css";
import { useAutomations } from "./useAutomations";

/**
 * Without a text the sheet opens without a sentence. The tools' button therefore calls this in a
 * function of its own, or the click event would arrive as the text.
 */
const describe = (text?: string) => void showDescribeSheet({ text });

/** The account's automations. The smart hub has a header of its own, and has them `embedded`. */
export const KestrinAutomationsPage = ({ embedded = false }: { embedded?: boolean }) => {
  const { list, ...actions } = useAutomations();
  const mayDescribe = useCanFeature()("automation.describe");
  // Until the list has loaded there counts as being room, so the button for a new automation
  // doesn't start out locked.
  const mayAdd = !list.data || !isFull(list.data);
  // Switched off where an idea would lead nowhere: without the right to describe, or with a full
  // plan. The strip is also hidden while the list has an error.
  const { ideas, retry } = useIdeas(list.data?.automations, mayDescribe && mayAdd);

  // Fetches the editor's code once after the first render, so that opening the editor needn't wait
  // for it.
  useEffect(() => loadAhead(() => import("../editor/AutomationEditorPage")), []);

  // Both take the same props here, so only the frame around the content differs.
  const Page = embedded ? PageBody : KsPage;
  return (
    <Page
      wide
      title={S.auTitle}
      top={<NeedsControl />}
      subtitle={usage(list)}
      load={list}
      failedTitle={S.auCantReach}
      onRefresh={() => Promise.all([list.reload(), retry()])}
      fab={<NewButton limit={mayAdd ? undefined : list.data?.limit} />}
    >
      {({ automations }: AutomationList) => (
        <>
          <div className={styles.tools}>
            {mayDescribe && (
              <KsButton look="outlined" icon={DescribeIcon} onClick={() => describe()}>
                {S.auDescribe}
              </KsButton>
            )}
            {automations.length > 0 && (
              <KsButton look="outlined" icon={SwapIcon} onClick={() => void showSwapDevice()}>
                {S.swTitle}
              </KsButton>
            )}
          </div>
          {list.error === undefined && <AutomationIdeasStrip ideas={ideas} onTap={describe} />}
          {automations.length === 0 && (
            <KsEmptyState icon={BoltIcon} title={S.auNone} message={S.auNoneHint} />
          )}
          <div className={styles.cards}>
            <CardGrid items={automations}>
              {(automation) => <AutomationCard automation={automation} {...actions} />}
            </CardGrid>
          </div>
        </>
      )}
    </Page>
  );
};

export const AutomationsTab = () => (
  <main>
    <KestrinAutomationsPage embedded />
  </main>
);

/**
 * After a failure without data the line stays empty, since the page has its own title for that.
 * Older data still counts even if a reload has failed. A negative limit means none: 3 used with a
 * limit of -1 gives just the 3, with a limit of 10 it gives both numbers.
 */
const usage = ({ data, error }: Load<AutomationList>) => {
  if (!data) return error === undefined ? S.alLoading : "";
  return data.limit < 0 ? S.auActive(data.used) : S.auUsedOf(data.used, data.limit);
};

/** `limit` is the plan's, once it is reached. */
const NewButton = ({ limit }: { limit: number | undefined }) =>
  limit === undefined ? (
    <KsFab label={S.auNew} onTap={() => navigateTo("/automations/new")} />
  ) : (
    <KsFab muted label={S.auNew} icon={LockIcon} onTap={() => showSnack(S.auPlanLimit(limit))} />
  );
