import { useState } from "react";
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
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { FormSheet } from "@/widgets/form/FormSheet";
import { DeviceField } from "@/widgets/pick/DeviceField";
import { MaintenanceApi, maintenanceKey, newPlan, planKinds, type PlanDraft } from "./MaintenanceApi";
import { kindName, maintenanceWhy } from "./maintenanceWording";

export const showPlanSheet = (devices: readonly DeviceLite[]) =>
  openLayer((layer) => <PlanSheet layer={layer} devices={devices} />);

const PlanSheet = ({ layer, devices }: { layer: LayerHandle; devices: readonly DeviceLite[] }) => {
  const { backend } = useServices();
  const [draft, setDraft] = useState(newPlan);
  const [chosen, setChosen] = useState<DeviceLite | undefined>(devices[0]);
  const { kind } = draft;
  // The other kinds watch a reading, and so can't do without a device.
  const device = kind === "time" ? chosen : (chosen ?? devices[0]);

  const field = <Name extends keyof PlanDraft>(name: Name) => ({
    value: draft[name],
    onChange: (value: PlanDraft[Name]) => setDraft((now) => ({ ...now, [name]: value })),
  });
  const directions = [
    { value: "rising", label: S.mtpRising },
    { value: "falling", label: S.mtpFalling },
  ] as const;

  return (
    <FormSheet
      layer={layer}
      title={S.mtpNewTitle}
      saveLabel={S.mtpCreate}
      saveIcon={CheckIcon}
      onSave={() => MaintenanceApi.createPlan(backend, draft, device)}
      failure={maintenanceWhy(S.mtpCreateFailed)}
      reloads={[maintenanceKey]}
      adds={{ ...draft, deviceName: device?.name }}
    >
      <KsTextField
        label={S.wtName}
        problem={draft.name.trim() ? undefined : S.aeNeedName}
        {...field("name")}
      />
      <DeviceField
        label={S.mtpDevice}
        placeholder={S.edNone}
        devices={devices}
        value={device?.id}
        onChange={setChosen}
        onClear={kind === "time" ? () => setChosen(undefined) : undefined}
      />
      <KsChoiceChips
        wrap
        label={S.mtpPlan}
        options={planKinds.map((value) => ({ value, label: kindName(value) }))}
        {...field("kind")}
      />
      {kind === "time" && <KsStepper label={S.mtpEvery} min={1} max={720} {...field("intervalDays")} />}
      {kind === "meter" && (
        <>
          <KsTextField label={S.mtpKey} autoCapitalize="none" {...field("meterKey")} />
          <KsStepper label={S.mtpInterval} min={50} max={5000} step={50} {...field("intervalMeter")} />
        </>
      )}
      {kind === "predictive" && (
        <>
          <KsTextField label={S.mtpKey} autoCapitalize="none" {...field("predictKey")} />
          <KsSelect label={S.mtpDirection} options={directions} {...field("predictDir")} />
          <KsStepper label={S.mtpFailureLimit} min={1} max={1000} {...field("predictLimit")} />
        </>
      )}
      <KsStepper label={S.mtpLead} min={1} max={60} {...field("leadDays")} />
    </FormSheet>
  );
};
