/*
 * Draws the form for a new override in a layer of its own. useOverrideForm holds the draft and
 * does the saving; the sheet binds its controls to that draft and shows the ones that suit the
 * kind. A dac gets a slider and the others a switch, while a siren has no channel to choose.
 * Changing the device or the kind puts the index back to 1, because the earlier number may not
 * exist there.
 */
import CheckIcon from "~icons/material-symbols/check-rounded";
import {
  KsChoiceChips,
  KsNote,
  KsSelect,
  KsSlider,
  KsSwitchTile,
  KsTextField,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import { useChannelCount } from "@/modules/device/useChannelCount";
import { FormSheet } from "@/widgets/form/FormSheet";
import { DeviceField } from "@/widgets/pick/DeviceField";
import type { SomeDevices } from "@/widgets/pick/useWithDevices";
import { overrideKinds } from "./OverrideApi";
import { kindName, revertLine } from "./overrideWording";
import { useOverrideForm } from "./useOverrideForm";

interface Props {
  layer: LayerHandle;
  devices: SomeDevices;
}

export const showOverrideSheet = (devices: SomeDevices) =>
  openLayer((layer) => <OverrideSheet layer={layer} devices={devices} />);

const OverrideSheet = ({ layer, devices }: Props) => {
  // The first device is the one chosen at the start, so the list needs at least one entry.
  const form = useOverrideForm(devices[0]);
  const { draft, field, change } = form;
  const { device, kind, index, on, autoRevert } = draft;
  const isSiren = kind === "siren";
  // Hooks must run on every render, so a siren asks for the count of outputs and the result is
  // ignored. For the other kinds the count limits the index: with 4 channels, 4 can be saved and 5
  // can't. With 0, even the initial index of 1 keeps the form from being saved, and a note
  // replaces the choice.
  const { count } = useChannelCount({ deviceId: device.id, kind: isSiren ? "output" : kind });

  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.ovrTitle}
      saveLabel={S.ovrApply}
      icon={CheckIcon}
      canSave={isSiren || index <= count}
    >
      <DeviceField devices={devices} value={device.id} onChange={(device) => change({ device, index: 1 })} />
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
        value={kind}
        onChange={(kind) => change({ kind, index: 1 })}
      />
      {!isSiren && count === 0 && <KsNote text={S.dhkNoChannels} />}
      {!isSiren && count > 0 && (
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
        <KsSwitchTile
          title={on ? S.lnOn : S.lnOff}
          contentPadding={0}
          value={on}
          onChanged={field("on").onChange}
        />
      )}
      <KsSlider label={S.ovrFor} min={5} max={240} step={5} format={S.auDurM} {...field("durationMin")} />
      <KsSwitchTile
        title={S.ovrAutoRevert}
        subtitle={revertLine(autoRevert, kind)}
        contentPadding={0}
        value={autoRevert}
        onChanged={field("autoRevert").onChange}
      />
    </FormSheet>
  );
};
