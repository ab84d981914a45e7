/*
 * Shows the add-on slots in the energy monitor's form, read and saved through energyMeterSettings.
 * While it is edited, a slot carries the record it was read from under "original". The card
 * compares the calibration with that record to choose how it can be typed, and the settings use it
 * as the fallback for numbers at saving.
 */
import MeterIcon from "~icons/material-symbols/bolt-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { ConfigCard } from "../../fields/ConfigCard";
import { CfgNumber, CfgSelect } from "../../fields/fields";
import type { Slot } from "../../fields/Settings";
import { SlotsScaffold } from "../../frame/SlotsScaffold";
import { useConfigForm } from "../../frame/useConfigForm";
import { cfgInt } from "../../frame/values";
import { addonFlags, addonTypes } from "../addonTypes";
import { PinFields } from "../PinFields";
import { energyMeterSettings, startsFrom } from "./energyMeterSettings";

/** The add-on slots as the energy monitor opens them, at "/devices/device/:id/config/meters/energy". */
export function AddonConfigPage() {
  const form = useConfigForm({ of: "meters", ...energyMeterSettings });
  return (
    <SlotsScaffold
      form={form}
      title={S.dhbMeters}
      hint={S.dadHint}
      none={{ icon: MeterIcon, text: S.dadNone }}
    >
      {(slot) => <MeterCard slot={slot} />}
    </SlotsScaffold>
  );
}

function MeterCard({ slot }: { slot: Slot }) {
  // Needed twice: for the flags, and to lock the card's switch while no type is chosen.
  const type = cfgInt(slot.values["type"]);
  const { hasAddress, hasCalibration } = addonFlags(type);
  // An untouched 1.05 equals the original, so the field accepts decimals and can hold it. Once it
  // is changed to 98 the two differ, and the field is for whole numbers. If the device sent no
  // calibration, both sides are undefined and count as equal.
  const isCalibrationAsRead =
    slot.values["calibration"] === read.object(slot.values["original"])["calibration"];
  return (
    <ConfigCard
      of={slot}
      badge={`A${slot.number}`}
      color={Ks.palette.warning}
      title={S.dapMeter(slot.number)}
      named={15}
      switched={{ locked: type === 0 }}
    >
      <CfgSelect of={slot} name="type" label={S.dadType} options={addonTypes()} />
      {hasAddress && (
        <CfgNumber
          of={slot}
          name="addr"
          min={0}
          label={S.dadSlave}
          otherwise={startsFrom.addr}
          placeholder=""
        />
      )}
      <PinFields slot={slot} />
      {hasCalibration && (
        <CfgNumber
          of={slot}
          name="calibration"
          label={S.dadCal}
          otherwise={startsFrom.calibration}
          placeholder=""
          // People type whole numbers here, but the device's value may have decimals.
          decimal={isCalibrationAsRead}
        />
      )}
    </ConfigCard>
  );
}
