/*
 * Draws one automation as a card with its switch, its buttons to run it and to see its runs, and
 * notes on why it may not run. The actions come from `useAutomations` through the props, so the
 * cards of a list share them and ask by id whether their own is busy. Tapping the card leads to
 * the editor or, for a flow, to a note.
 */
import HistoryIcon from "~icons/material-symbols/history-rounded";
import RunIcon from "~icons/material-symbols/play-arrow-rounded";
import OverIcon from "~icons/material-symbols/timer-off-outline-rounded";
import { Ks, KsButton, KsIconButton, KsNote, KsStatusPill, KsSwitch } from "@/config/themes";
import { S } from "@/generated/S";
import { NobodyTells } from "@/modules/homes/security/NobodyTells";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import * as read from "@/utils/read";
import { useNow } from "@/utils/useNow";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { Automation } from "../Automation";
import { actionSummary, triggerSummary } from "../automationWording";
import { kindIcon } from "../kindIcon";
import { NotFromHere } from "../position/NotFromHere";
import { showRunHistory } from "../runs/showRunHistory";
import { showFlowNote } from "../StudioNote";
import type { Automations } from "./useAutomations";

/**
 * A flow never reaches the editor's route from here.
 */
const edit = (automation: Automation) => {
  if (Automation.isFlow(automation)) void showFlowNote(automation);
  else navigateTo(pathTo("/automations/edit/:id", { id: automation.id }));
};

export const AutomationCard = ({
  automation,
  toggle,
  run,
  remove,
}: Omit<Automations, "list"> & { automation: Automation }) => {
  // `enabled` also decides about the colour and the notes: an automation that is switched off is
  // grey and gets no warnings.
  const { id, name, kind, enabled } = automation;
  const { icon, color } = kindIcon(kind);
  return (
    <ItemCard
      icon={icon}
      color={enabled ? color : "var(--ks-text-lo)"}
      title={name}
      line={triggerSummary(automation)}
      onTap={() => edit(automation)}
      onDelete={() => void remove.run(automation)}
      busy={remove.isBusy(id)}
      trailing={
        <KsSwitch semanticLabel={name} value={enabled} onChanged={() => void toggle.run(automation)} />
      }
      status={<KsStatusPill label={actionSummary(automation)} color="var(--ks-violet)" />}
      buttons={
        <>
          <KsButton look="text" icon={RunIcon} busy={run.isBusy(id)} onClick={() => void run.run(automation)}>
            {S.auRun}
          </KsButton>
          <KsIconButton
            icon={HistoryIcon}
            size={22}
            label={S.rhRunsOf(name)}
            onClick={() => void showRunHistory(id, { name })}
          />
        </>
      }
    >
      {enabled && kind === "geofence" && <NotFromHere />}
      {enabled && kind === "timer" && <TimeOver fireAt={automation.trigger["fireAt"]} />}
      {enabled && kind === "presence" && <NobodyTells homeId={automation.trigger["homeId"]} />}
    </ItemCard>
  );
};

/** A timer that has run can be switched on again, but its moment doesn't come back. */
const TimeOver = ({ fireAt }: { fireAt: unknown }) => {
  // The list may not have heard yet that it has just run.
  const isOver = (read.time(read.text(fireAt)) ?? Infinity) < useNow("minute") - 120_000;
  // A moment that can't be read counts as `Infinity` and is never over. The two minutes give the
  // list time to catch up: a timer for 10:00 shows no note at 10:01, as the limit is then 9:58,
  // but does at 10:03.
  return isOver && <KsNote icon={OverIcon} color={Ks.palette.warning} text={S.auTimeOver} />;
};
