/*
 * Opens the form for a new service plan of any kind. One draft holds the fields of all kinds;
 * `kind` decides which are shown, and `createPlan` which are sent. The device is taken through
 * `deviceOf` both for display and for saving, so the form shows the one that will be sent. After
 * saving, `maintenanceKey` has the plans reloaded.
 */
import CheckIcon from "~icons/material-symbols/check-rounded";
import {
  KsChoiceChips,
  KsSelect,
  KsStepper,
  KsTextField,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { KeyField } from "@/modules/app_view/editor/sheets/pickers/KeyField";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { DeviceField } from "@/widgets/pick/DeviceField";
import { MaintenanceApi, maintenanceKey, newPlan, planKinds, type PlanDraft } from "./MaintenanceApi";
import { kindName, maintenanceWhy } from "./maintenanceWording";

export const showPlanSheet = (devices: readonly DeviceLite[]) =>
  openLayer((layer) => <PlanSheet layer={layer} devices={devices} />);

/**
 * Clearing the device is offered for "time" only. If it is cleared and the kind then becomes
 * "meter", the draft still has no device, but the first of `devices` is shown and saved; back at
 * "time" the field is empty again.
 */
const PlanSheet = ({ layer, devices }: { layer: LayerHandle; devices: readonly DeviceLite[] }) => {
  const { backend } = useServices();
  // The other kinds watch a reading, and so can't do without a device.
  const deviceOf = ({ kind, device }: PlanDraft) => (kind === "time" ? device : (device ?? devices[0]));
  // With an empty `devices` the draft starts without a device.
  const blank: PlanDraft = { ...newPlan, device: devices[0] };
  const form = useForm({
    about: ["maintenance", "plan"],
    blank,
    save: saveNew((plan) => MaintenanceApi.createPlan(backend, { ...plan, device: deviceOf(plan) }), {
      // Brings the loaded plans into the shape of a draft, where the flat `deviceName` sits in
      // `device.name`. `readPlan` keeps no device id, so a device can be compared by name alone.
      list: async () =>
        (await MaintenanceApi.load(backend)).plans.map(({ deviceName, ...plan }) => ({
          ...plan,
          device: { name: deviceName },
        })),
      remove: (id) => MaintenanceApi.deletePlan(backend, id),
    }),
    failed: maintenanceWhy(S.mtpCreateFailed),
    reloads: [maintenanceKey],
  });
  const { draft } = form;
  const { kind } = draft;

  // `as const` keeps the values from widening to `string`, which wouldn't fit `predictDir`.
  const directions = [
    { value: "rising", label: S.mtpRising },
    { value: "falling", label: S.mtpFalling },
  ] as const;

  // The values of `newPlan` lie within the steppers' ranges, and have to when either side changes:
  // 90 days in 1 to 720, 500 in 50 to 5000 by steps of 50, 80 in 1 to 1000, and 7 days of lead in
  // 1 to 60.
  return (
    <FormSheet layer={layer} form={form} title={S.mtpNewTitle} saveLabel={S.mtpCreate} icon={CheckIcon}>
      <KsTextField
        label={S.wtName}
        problem={draft.name.trim() ? undefined : S.aeNeedName}
        {...form.field("name")}
      />
      <DeviceField
        label={S.mtpDevice}
        placeholder={S.edNone}
        devices={devices}
        value={deviceOf(draft)?.id}
        onChange={(device) => form.change({ device })}
        onClear={kind === "time" ? () => form.change({ device: undefined }) : undefined}
      />
      <KsChoiceChips
        wrap
        label={S.mtpPlan}
        options={planKinds.map((value) => ({ value, label: kindName(value) }))}
        {...form.field("kind")}
      />
      {kind === "time" && <KsStepper label={S.mtpEvery} min={1} max={720} {...form.field("intervalDays")} />}
      {kind === "meter" && (
        <>
          <KeyField label={S.mtpKey} deviceId={deviceOf(draft)?.id} {...form.field("meterKey")} />
          <KsStepper label={S.mtpInterval} min={50} max={5000} step={50} {...form.field("intervalMeter")} />
        </>
      )}
      {kind === "predictive" && (
        <>
          <KeyField label={S.mtpKey} deviceId={deviceOf(draft)?.id} {...form.field("predictKey")} />
          <KsSelect label={S.mtpDirection} options={directions} {...form.field("predictDir")} />
          <KsStepper label={S.mtpFailureLimit} min={1} max={1000} {...form.field("predictLimit")} />
        </>
      )}
      <KsStepper label={S.mtpLead} min={1} max={60} {...form.field("leadDays")} />
    </FormSheet>
  );
};
