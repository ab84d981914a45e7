import { useState } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import {
  KsChoiceChips,
  KsSelect,
  KsSlider,
  KsSwitchTile,
  KsTextField,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { useCapabilities } from "@/modules/device/deviceQueries";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { thingOf } from "@/modules/device/outputs";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { FormSheet } from "@/widgets/form/FormSheet";
import { DeviceField } from "@/widgets/pick/DeviceField";
import {
  commandsOf,
  newOverride,
  OverrideApi,
  overrideKinds,
  overridesKey,
  type OverrideDraft,
} from "./OverrideApi";
import { kindName, revertLine } from "./overrideWording";

interface Props {
  layer: LayerHandle;
  devices: readonly DeviceLite[];
  first: DeviceLite;
}

export const showOverrideSheet = (devices: readonly DeviceLite[], first: DeviceLite) =>
  openLayer((layer) => <OverrideSheet layer={layer} devices={devices} first={first} />);

const channelCount = ({ kind }: OverrideDraft, capabilities: DeviceCapabilities | null | undefined) => {
  const told = kind === "output" ? capabilities?.output_num : kind === "dac" ? capabilities?.dac_num : 0;
  return told && told > 0 ? told : 8;
};

const OverrideSheet = ({ layer, devices, first }: Props) => {
  const services = useServices();
  const store = DeviceCapsStore.instance(services);
  const [draft, setDraft] = useState(() => newOverride(first));
  const { device, kind, on, autoRevert } = draft;
  const capabilities = useCapabilities(device.id);
  const count = channelCount(draft, capabilities.data);
  if (draft.index > count) setDraft({ ...draft, index: 1 });

  const set =
    <Name extends keyof OverrideDraft>(name: Name) =>
    (value: OverrideDraft[Name]) =>
      setDraft((now) => ({ ...now, [name]: value }));
  const field = <Name extends keyof OverrideDraft>(name: Name) => ({
    value: draft[name],
    onChange: set(name),
  });
  const apply = async () => {
    if (kind !== "output") return OverrideApi.apply(services.backend, draft);
    // Devices number their outputs differently. Where that can't be read, a guess might switch the wrong one.
    const capabilities = (await store.load(device.id)) ?? DeviceCapabilities.standard;
    const to = thingOf({ deviceId: device.id, capabilities, channel: draft.index });
    const send = () => OverrideApi.apply(services.backend, draft, capabilities);
    return services.commands.send({ to, stops: false, each: true, send });
  };

  return (
    <FormSheet
      layer={layer}
      title={S.ovrTitle}
      saveLabel={S.ovrApply}
      saveIcon={CheckIcon}
      onSave={apply}
      done={S.ovrApplied}
      failure={(error) =>
        whyNotDone(error, S.ovrCouldNot, {
          402: S.ovrLimit,
          forbidden: S.mtpNeedsPerm,
          trouble: S.ovrCouldNot,
        })
      }
      reloads={[overridesKey]}
      adds={{
        ...commandsOf(draft, capabilities.data ?? DeviceCapabilities.standard)[0],
        deviceId: device.id,
        label: draft.label,
      }}
    >
      <DeviceField devices={devices} value={device.id} onChange={set("device")} />
      <KsTextField
        label={S.ovrLabel}
        placeholder={S.ovrLabelPlaceholder}
        maxLength={80}
        {...field("label")}
      />
      <KsChoiceChips
        wrap
        label={S.ovrNew}
        options={overrideKinds.map((value) => ({ value, label: kindName(value) }))}
        {...field("kind")}
      />
      {kind !== "siren" && (
        <KsSelect
          label={kindName(kind === "dac" ? "output" : kind)}
          options={Array.from({ length: count }, (_, at) => ({ value: at + 1, label: `#${at + 1}` }))}
          {...field("index")}
        />
      )}
      {kind === "dac" ? (
        <KsSlider
          label={S.ovrKindLevel}
          max={100}
          step={5}
          format={(level) => `${level}%`}
          {...field("level")}
        />
      ) : (
        <KsSwitchTile title={on ? S.lnOn : S.lnOff} contentPadding={0} value={on} onChanged={set("on")} />
      )}
      <KsSlider label={S.ovrFor} min={5} max={240} step={5} format={S.auDurM} {...field("durationMin")} />
      <KsSwitchTile
        title={S.ovrAutoRevert}
        subtitle={revertLine(autoRevert, kind)}
        contentPadding={0}
        value={autoRevert}
        onChanged={set("autoRevert")}
      />
    </FormSheet>
  );
};
