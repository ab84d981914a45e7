/*
 * Shows one card per add-on slot in a form that meterSettings reads and saves. Each card passes
 * the type in the slot's current values to addonFlags to learn which fields that hardware has, so
 * the fields follow the type as it is edited. PinFields makes the same decision for the pins.
 */
import MeterIcon from "~icons/material-symbols/bolt-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgNumber, CfgSelect } from "../fields/fields";
import type { Slot } from "../fields/Settings";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgInt } from "../frame/values";
import { addonFlags, addonTypes } from "./addonTypes";
import { meterSettings } from "./meterSettings";
import { PinFields } from "./PinFields";

/** The add-on slots as the hub opens them. The energy monitor has a page of its own, with another wire form. */
export function AddonConfigPage() {
  const form = useConfigForm({ of: "meters", ...meterSettings });
  return (
    <SlotsScaffold
      form={form}
      title={S.dhbMeters}
      hint={S.dapMetersHint}
      none={{ icon: MeterIcon, text: S.dapNoSlots }}
    >
      {(slot) => <MeterCard slot={slot} />}
    </SlotsScaffold>
  );
}

function MeterCard({ slot }: { slot: Slot }) {
  // Type 2 has a calibration, type 8 an address, and type 1 neither. A field that disappears
  // needn't be cleared, because meterSettings then saves what was read for it.
  const { hasAddress, hasCalibration } = addonFlags(cfgInt(slot.values["type"]));
  return (
    <ConfigCard
      of={slot}
      icon={MeterIcon}
      color={Ks.palette.warning}
      title={S.dapMeter(slot.number)}
      named={16}
      switched={{ otherwise: true }}
    >
      <CfgSelect of={slot} name="type" label={S.type} options={addonTypes()} />
      <PinFields slot={slot} />
      {hasAddress && <CfgNumber of={slot} name="addr" min={0} label={S.dapModbusAddr} placeholder="1" />}
      {hasCalibration && <CfgNumber of={slot} name="calibration" label={S.dapCalibration} decimal />}
    </ConfigCard>
  );
}
