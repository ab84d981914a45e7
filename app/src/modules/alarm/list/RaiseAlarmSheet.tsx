/*
 * Opens a sheet in which a user reports an alarm by hand for one of the loaded devices. `useForm`
 * holds the draft, and the fields and the device picker write to it. Saving goes through
 * `saveNew`, which is given ways to raise the alarm, to list existing ones and to remove one.
 * After success everything under `alarmKeys.all` is reloaded, so open lists show the new alarm.
 */
import RaiseIcon from "~icons/material-symbols/add-alert-outline-rounded";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import { KsChipField, KsPickField, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { useCanFeature } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { Loaded } from "@/widgets/page/Loaded";
import { pickOne } from "@/widgets/pick/PickSheet";
import { AlarmApi, alarmKeys, type NamedId, type NewAlarm } from "../AlarmApi";
import { defaultQuery } from "../AlarmQuery";
import type { AlarmRow } from "../AlarmRow";
import { alarmWhy, severityChoices } from "../alarmWording";

/** For problems that no device can detect. */
export const showRaiseAlarmSheet = (): Promise<AlarmRow | undefined> =>
  openLayer<AlarmRow>((layer) => <RaiseAlarmSheet layer={layer} />);

/**
 * The severity is preset, so only the device and the type have to be filled in before saving; the
 * note may stay empty.
 */
const blank: NewAlarm = { deviceId: "", type: "", severity: "MAJOR", note: "" };

const RaiseAlarmSheet = ({ layer }: { layer: LayerHandle<AlarmRow> }) => {
  const { backend } = useServices();
  const can = useCanFeature();
  const devices = useLoad({ key: alarmKeys.devices, load: () => AlarmApi.devices(backend) });
  const form = useForm<NewAlarm, AlarmRow>({
    about: ["alarm", "raise"],
    blank,
    save: saveNew((alarm) => AlarmApi.raise(backend, alarm), {
      // Overrides the default order, so that an alarm raised a moment ago is among the first items
      // and not behind graver, older ones.
      list: async () => (await AlarmApi.list(backend, { ...defaultQuery, sort: "newest" })).items,
      isDated: true,
      // Compares the device and the trimmed type in `alarm` with those in `first`. "Leak" and
      // "Leak " on one device are the same alarm, so nothing is cleared; with "Smoke" instead, the
      // alarm under `id` is cleared, provided the user has the right to.
      async remove(id, first, alarm) {
        // A device has one alarm of each type: raising it again updates it.
        const isSame = first["deviceId"] === alarm.deviceId && first["type"] === alarm.type.trim();
        if (!isSame && can("alarm.clear")) await AlarmApi.clear(backend, id);
      },
    }),
    // Trimmed like the type in `remove`, so stray spaces don't show in the message.
    done: (_, { type }) => S.alRaisedToast(type.trim()),
    failed: (error) => alarmWhy(error, S.ralNotRaised),
    reloads: [alarmKeys.all],
  });
  const { deviceId, type } = form.draft;
  // Undefined while the devices load, and also when the chosen one isn't among them. `canSave`
  // asks for this device rather than for the id, so an unknown id can't be submitted.
  const device = devices.data?.find(({ id }) => id === deviceId);

  // Closing the picker without a choice leaves the draft as it was.
  const pickDevice = async (choices: readonly NamedId[]) => {
    const picked = await pickOne({ title: S.ctDevice, choices, chosen: deviceId });
    if (picked) form.change({ deviceId: picked.id });
  };

  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.ralTitle}
      subtitle={S.ralHint}
      canSave={device !== undefined && type.trim() !== ""}
      saveLabel={form.saving ? S.ralRaising : S.ralRaise}
      icon={RaiseIcon}
    >
      <Loaded small load={devices} why={(error) => alarmWhy(error, S.ralDevicesFailed)}>
        {(choices) => (
          <KsPickField
            label={S.ctDevice}
            placeholder={S.swPick}
            icon={DeviceIcon}
            value={device && [device.name, device.detail].filter(Boolean).join(" · ")}
            onOpen={() => void pickDevice(choices)}
          />
        )}
      </Loaded>
      <KsTextField
        label={S.ralWhat}
        placeholder={S.ralWhatHint}
        autoCapitalize="sentences"
        maxLength={120}
        {...form.field("type")}
      />
      <KsChipField label={S.severity} options={severityChoices()} {...form.field("severity")} />
      <KsTextField label={S.ralNote} multiline maxLength={1000} {...form.field("note")} />
    </FormSheet>
  );
};
