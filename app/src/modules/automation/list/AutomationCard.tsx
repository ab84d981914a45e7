import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import RunIcon from "~icons/material-symbols/play-arrow-rounded";
import { KsButton, KsCard, KsIconButton, KsIconChip, KsStatusPill, KsSwitch } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { Automation } from "../Automation";
import { actionSummary, triggerSummary } from "../automationWording";
import { kindIcon } from "../kindIcon";
import { showRunHistory } from "../runs/showRunHistory";
import { showFlowNote } from "../StudioNote";
import styles from "./list.module.css";
import type { Automations } from "./useAutomations";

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
  const { id, name, kind, enabled } = automation;
  return (
    <KsCard withControls label={name} padding={0} onTap={() => edit(automation)}>
      <div className={styles.head} data-off={!enabled || undefined}>
        <KsIconChip {...kindIcon(kind)} size={46} />
        <div className={styles.texts}>
          <strong dir="auto">{name}</strong>
          <span>{triggerSummary(automation)}</span>
        </div>
        <KsSwitch semanticLabel={name} value={enabled} onChanged={() => void toggle.run(automation)} />
      </div>
      <div className={styles.foot}>
        <span className={styles.summary}>
          <KsStatusPill label={actionSummary(automation)} color="var(--ks-violet)" />
        </span>
        <KsButton look="text" icon={RunIcon} busy={run.isBusy(id)} onClick={() => void run.run(automation)}>
          {S.auRun}
        </KsButton>
        <KsIconButton
          icon={HistoryIcon}
          size={22}
          label={S.rhRunsOf(name)}
          onClick={() => void showRunHistory(id, { name })}
        />
        <KsIconButton
          icon={DeleteIcon}
          size={22}
          label={S.delete}
          disabled={remove.isBusy(id)}
          onClick={() => void remove.run(automation)}
        />
      </div>
    </KsCard>
  );
};
