/*
 * Shows the buttons that fit an alarm's state and the user's features, and runs what they do. A
 * table holds the look and the act of every button, and a separate set says which are open. Direct
 * calls go through `work.run` under the key of their button, which is how that button shows as
 * busy while the others are disabled. Shelving and work orders open sheets instead.
 */
import OrderIcon from "~icons/material-symbols/assignment-outline-rounded";
import UnshelveIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import ShelveIcon from "~icons/material-symbols/notifications-paused-outline-rounded";
import AssignIcon from "~icons/material-symbols/person-add-outline-rounded";
import { Ks, KsButton } from "@/config/themes";
import { useCanFeature } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { useNow } from "@/utils/useNow";
import { useButtonPlaces } from "@/widgets/useButtonPlaces";
import { AlarmApi } from "../AlarmApi";
import { shelved, type AlarmRow } from "../AlarmRow";
import { alarmSteps, openSteps, type AlarmStep } from "../alarmSteps";
import styles from "./AlarmActions.module.css";
import { pickAssignee } from "./PeopleSheet";
import { showShelveSheet } from "./ShelveSheet";
import type { Work } from "./useAlarm";
import { showWorkOrderSheet } from "./WorkOrderSheet";

const { teal, violet, warning } = Ks.palette;

/** The buttons for an alarm, each of which needs its own feature. */
export const AlarmActions = ({ alarm, work }: { alarm: AlarmRow; work: Work }) => {
  const can = useCanFeature();
  // Judged by the time and not by the backend's word, so a shelving that has run out offers to
  // shelve again.
  const isShelved = shelved(alarm, useNow());
  const { id } = alarm;

  // The name of a step is also its busy key, its method in `AlarmApi` and the end of its feature,
  // `alarm.ack` for one. They have to change together.
  const take = (step: AlarmStep) =>
    work.run({
      key: step,
      call: (backend) => AlarmApi[step](backend, id),
      done: step === "ack" ? S.acknowledged : S.alCleared,
    });
  // The key is that of the button, "shelve", which serves both ways. With a key of its own, the
  // button would be disabled during the call but not busy.
  const unshelve = () =>
    work.run({ key: "shelve", call: (backend) => AlarmApi.unshelve(backend, id), done: S.alOffShelf });
  const assign = async () => {
    const person = await pickAssignee(alarm);
    // Nobody was picked, which is not the same as picking a person without an id: that one takes
    // the assignment away.
    if (!person) return;
    await work.run({
      key: "assign",
      call: (backend) => AlarmApi.assign(backend, id, person.id || undefined),
      done: person.id ? S.alAssigned : S.unassigned,
    });
  };

  const step = (one: AlarmStep) => ({
    ...alarmSteps[one],
    label: alarmSteps[one].label(),
    act: () => take(one),
  });
  const actions = {
    ack: step("ack"),
    clear: step("clear"),
    shelve: isShelved
      ? { label: S.alUnshelve, icon: UnshelveIcon, color: teal, act: unshelve }
      : { label: S.alShelve, icon: ShelveIcon, color: teal, act: () => showShelveSheet(alarm) },
    assign: { label: S.alAssign, icon: AssignIcon, color: violet, act: assign },
    order: { label: S.alWorkOrder, icon: OrderIcon, color: warning, act: () => showWorkOrderSheet(alarm) },
  };
  // Assigning and work orders stay open after the end of an alarm. With all features, a cleared
  // alarm has just those two.
  const open = new Set<string>(openSteps(alarm, can));
  if (!alarm.cleared && can("alarm.shelve")) open.add("shelve");
  if (can("alarm.assign")) open.add("assign");
  if (can("module.maintenance")) open.add("order");

  // `useButtonPlaces` is a hook although it is called within the JSX, so no early return may come
  // before it. A key that it returns need not be open, hence `gone`.
  return (
    <div className={styles.actions}>
      {useButtonPlaces(Object.keys(actions) as (keyof typeof actions)[], (key) => open.has(key)).map(
        (key) => {
          const { label, icon, color, act } = actions[key];
          return (
            <KsButton
              key={key}
              look="tinted"
              color={color}
              icon={icon}
              gone={!open.has(key)}
              busy={work.isBusy(key)}
              disabled={work.isBusy() && !work.isBusy(key)}
              onClick={() => void act()}
            >
              {label}
            </KsButton>
          );
        },
      )}
    </div>
  );
};
