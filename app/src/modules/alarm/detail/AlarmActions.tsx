import OrderIcon from "~icons/material-symbols/assignment-outline-rounded";
import UnshelveIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import ShelveIcon from "~icons/material-symbols/notifications-paused-outline-rounded";
import AssignIcon from "~icons/material-symbols/person-add-outline-rounded";
import { Ks, KsButton, type Icon } from "@/config/themes";
import { useCanFeature } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { useNow } from "@/utils/useNow";
import { AlarmApi } from "../AlarmApi";
import { shelved, type AlarmRow } from "../AlarmRow";
import { alarmSteps, openSteps, type AlarmStep } from "../alarmSteps";
import styles from "./AlarmActions.module.css";
import { pickAssignee } from "./PeopleSheet";
import { showShelveSheet } from "./ShelveSheet";
import type { Work } from "./useAlarm";
import { showWorkOrderSheet } from "./WorkOrderSheet";

const { teal, violet, warning } = Ks.palette;

/** What can be done about an alarm, each behind its own feature. */
export const AlarmActions = ({ alarm, work }: { alarm: AlarmRow; work: Work }) => {
  const can = useCanFeature();
  const isShelved = shelved(alarm, useNow());
  const mayShelve = !alarm.cleared && can("alarm.shelve");
  const { id } = alarm;

  const take = (step: AlarmStep) =>
    work.run({
      key: step,
      call: (backend) => AlarmApi[step](backend, id),
      done: step === "ack" ? S.acknowledged : S.cleared,
    });
  const unshelve = () =>
    work.run({ key: "unshelve", call: (backend) => AlarmApi.unshelve(backend, id), done: S.alOffShelf });
  const assign = async () => {
    const person = await pickAssignee(alarm);
    if (!person) return;
    await work.run({
      key: "assign",
      call: (backend) => AlarmApi.assign(backend, id, person.id || undefined),
      done: person.id ? S.alAssigned : S.unassigned,
    });
  };

  const button = (key: string, label: string, icon: Icon, color: string, act: () => Promise<unknown>) => (
    <KsButton
      key={key}
      look="tinted"
      color={color}
      icon={icon}
      busy={work.isBusy(key)}
      disabled={work.isBusy() && !work.isBusy(key)}
      onClick={() => void act()}
    >
      {label}
    </KsButton>
  );

  return (
    <div className={styles.actions}>
      {openSteps(alarm, can).map((step) => {
        const { label, icon, color } = alarmSteps[step];
        return button(step, label(), icon, color, () => take(step));
      })}
      {mayShelve &&
        (isShelved
          ? button("unshelve", S.alUnshelve, UnshelveIcon, teal, unshelve)
          : button("shelve", S.alShelve, ShelveIcon, teal, () => showShelveSheet(id)))}
      {can("alarm.assign") && button("assign", S.alAssign, AssignIcon, violet, assign)}
      {can("module.maintenance") &&
        button("work_order", S.alWorkOrder, OrderIcon, warning, () => showWorkOrderSheet(alarm))}
    </div>
  );
};
