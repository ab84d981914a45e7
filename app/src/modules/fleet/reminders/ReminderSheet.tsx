/*
 * Asks for a title and two optional intervals and posts them as a new reminder for one vehicle.
 * The form holds the draft, and its save is built by saveNew, which also gets the means to list
 * and remove this vehicle's reminders. The list's key is named for a reload, which is how the page
 * behind the sheet learns of the new entry.
 */
import { KsNumberField, KsTextField, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { path } from "@/utils/requests";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { remindersKey } from "./Reminder";
import { fetchList } from "../data/FleetMeta";
import { FleetRepository } from "../data/FleetRepository";

interface Props {
  layer: LayerHandle;
  deviceId: string;
  /**
   * May be empty, in which case the save fetches the name before it posts.
   */
  deviceName: string;
}

/**
 * Undefined stands for an interval that isn't set, which 0 could not, as the fields accept it. The
 * assertions widen the types, which would otherwise allow no number.
 */
const blank = {
  title: "",
  intervalKm: undefined as number | undefined,
  intervalDays: undefined as number | undefined,
};

export const ReminderSheet = ({ layer, deviceId, deviceName }: Props) => {
  const { backend, client } = useServices();
  // On a page opened by its address, the fleet may not be known yet.
  const askName = async () =>
    (await FleetRepository.fetchVehicles(client, undefined, [deviceId]))[0]?.name ?? "";
  const form = useForm({
    about: ["fleet reminder", deviceId],
    blank,
    save: saveNew(
      async (draft) =>
        backend.post("/api/fleet/reminders", {
          ...draft,
          deviceId,
          deviceName: deviceName || (await askName()),
          title: draft.title.trim(),
        }),
      {
        list: () => fetchList(backend, "reminders", { deviceId }),
        remove: (id) => backend.delete(path`/api/fleet/reminders/${id}`),
      },
    ),
    // The same text for any failure, whatever its cause.
    failed: () => S.fxAddFailed,
    reloads: [remindersKey(deviceId)],
  });
  // The draft is read for the check of the title: spaces alone count as missing, since the save
  // trims them.
  const { draft, field } = form;
  return (
    <FormSheet layer={layer} form={form} title={S.fxNewReminder} saveLabel={S.evAdd}>
      <KsTextField
        label={S.fxWhat}
        problem={draft.title.trim() ? undefined : S.aeNeedName}
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- The sheet was opened to type.
        autoFocus
        autoComplete="off"
        {...field("title")}
      />
      <KsNumberField label={S.fxEveryKm} whole min={0} {...field("intervalKm")} />
      <KsNumberField label={S.fxEveryDays} whole min={0} {...field("intervalDays")} />
    </FormSheet>
  );
};
