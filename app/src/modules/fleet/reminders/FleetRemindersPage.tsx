/*
 * Shows the service reminders of the vehicle in the address, where one can be marked as serviced,
 * deleted or added. A single load feeds the cards and useRemove, and marking as serviced posts to
 * the backend and then reads that load again. The sheet for a new reminder reloads the same key
 * after its save, so the page needs no result from it.
 */
import NothingIcon from "~icons/material-symbols/build-circle-outline-rounded";
import WrenchIcon from "~icons/material-symbols/build-outline-rounded";
import OverdueIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsButton, KsEmptyState, KsFab, openLayer } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { path } from "@/utils/requests";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { useNow } from "@/utils/useNow";
import { CardGrid } from "@/widgets/cards/Cards";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { KsPage } from "@/widgets/page/KsPage";
import { fetchList } from "../data/FleetMeta";
import { useVehicleAtAddress } from "../data/useFleet";
import { useRemove } from "../office/useRemove";
import { dueLabel, isOverdue, readReminder, remindersKey, type Reminder } from "./Reminder";
import { ReminderSheet } from "./ReminderSheet";

export const FleetRemindersPage = () => {
  const { deviceId, deviceName } = useVehicleAtAddress();
  const reminders = useLoad({
    key: remindersKey(deviceId),
    // Parsed within the load, so that the cards and both actions work with Reminder objects and
    // not with raw JSON.
    load: async ({ backend }) => (await fetchList(backend, "reminders", { deviceId })).map(readReminder),
  });
  const remove = useRemove("reminders", reminders);
  const service = useAction({
    // Takes just two fields: the id for the address of the request and the title for the message
    // afterwards.
    async run({ id }: Pick<Reminder, "id" | "title">, { backend }) {
      await backend.post(path`/api/fleet/reminders/${id}/service`);
      // Awaited as part of the run, so that the action ends with the fresh list in place.
      // Otherwise it would end while the card still shows the old due date.
      await reminders.reload();
    },
    done: (_, { title }) => S.fxServicedDone(title),
    // A reminder that is gone, for instance deleted on another device, gets a text of its own,
    // because trying again would not help.
    failed: (error) => whyNotDone(error, S.notSavedTryAgain, { gone: S.cwGoneAny }),
    reloads: [remindersKey(deviceId)],
  });
  const add = () => void openLayer((layer) => <ReminderSheet {...{ layer, deviceId, deviceName }} />);

  return (
    <KsPage
      wide
      title={S.fxRemindersTitle}
      subtitle={deviceName}
      load={reminders}
      empty={<KsEmptyState icon={NothingIcon} title={S.fxNoReminders} />}
      fab={<KsFab label={S.fxAddReminder} onTap={add} />}
    >
      {(all) => (
        <CardGrid items={all}>
          {(reminder) => (
            <ReminderCard
              reminder={reminder}
              busy={service.isBusy(reminder.id)}
              onService={() => void service.run({ id: reminder.id, title: reminder.title })}
              onDelete={() => remove(reminder)}
            />
          )}
        </CardGrid>
      )}
    </KsPage>
  );
};

interface Props {
  reminder: Reminder;
  /**
   * Asked by the reminder's id, so that servicing one card leaves the buttons of the others
   * usable.
   */
  busy: boolean;
  onService: () => void;
  onDelete: () => void;
}

const ReminderCard = ({ reminder, busy, onService, onDelete }: Props) => {
  // One `now` serves both the overdue check and the label, so that icon, colour and wording can't
  // disagree within a render.
  const now = useNow();
  const overdue = isOverdue(reminder, now);
  const color = overdue ? Ks.palette.danger : Ks.palette.teal;
  return (
    <ItemCard
      icon={overdue ? OverdueIcon : WrenchIcon}
      color={color}
      title={reminder.title}
      line={
        <bdi style={overdue ? { color: Ks.ink(color), fontWeight: 600 } : undefined}>
          {dueLabel(reminder, now)}
        </bdi>
      }
      trailing={
        <KsButton look="text" busy={busy} onClick={onService}>
          {S.fxServiced}
        </KsButton>
      }
      onLongPress={onDelete}
      onDelete={onDelete}
    />
  );
};
