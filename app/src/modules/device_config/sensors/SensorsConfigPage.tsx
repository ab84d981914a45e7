/*
 * Edits the sensor slots of a device, one card for each. `useConfigForm` gets its reading and
 * writing from `sensorSettings`, and `SlotsScaffold` hands every slot to a `SensorCard`. The
 * chosen type decides which fields a card shows, so changing it redraws the wiring and unit fields
 * at once.
 */
import NoneIcon from "~icons/material-symbols/sensors-off-rounded";
import { S } from "@/generated/S";
import { ConfigCard, ConfigDivider } from "../fields/ConfigCard";
import { CfgNumber, CfgSelect, CfgSwitch } from "../fields/fields";
import type { Slot } from "../fields/Settings";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgInt } from "../frame/values";
import { CalTile } from "./CalTile";
import { sensorSettings } from "./sensorSettings";
import { sensorType, sensorTypes } from "./sensorTypes";

export function SensorsConfigPage() {
  const form = useConfigForm({ of: "sensors", ...sensorSettings });
  return (
    <SlotsScaffold form={form} title={S.dseTitle} hint={S.dseHint} none={{ icon: NoneIcon, text: S.dseNone }}>
      {(slot) => <SensorCard slot={slot} />}
    </SlotsScaffold>
  );
}

function SensorCard({ slot }: { slot: Slot }) {
  // The type is a position in `sensorTypes()`, the list that also fills the select below. The two
  // must keep the same order.
  const code = cfgInt(slot.values["type"]);
  const { units, hasPin, hasPullUp, address } = sensorType(code);
  // Type 0 is "none" and leaves only the type to choose. A code beyond the list still shows the
  // general fields, with "—" as its one unit and no wiring. The pull-up needs no divider of its
  // own, because the types that have one also have a pin.
  return (
    <ConfigCard
      of={slot}
      badge={`s${slot.number}`}
      title={S.dseSensor(slot.number)}
      named={16}
      switched={{ otherwise: true }}
    >
      <CfgSelect of={slot} name="type" label={S.type} options={sensorTypes().map(({ label }) => label)} />
      {code !== 0 && (
        <>
          <CfgSelect of={slot} name="unit" label={S.dseUnit} options={units} nearest />
          {(hasPin || address) && <ConfigDivider />}
          {hasPin && <CfgNumber of={slot} name="gpio" label={S.dseGpio} />}
          {hasPullUp && <CfgSwitch of={slot} name="pullup" label={S.dsePullup} />}
          {address && <CfgNumber of={slot} name="addr" label={address} />}
          <ConfigDivider />
          <CfgNumber of={slot} name="samples" min={0} label={S.dseSamples} />
          <CfgNumber of={slot} name="polling_interval" min={0} label={S.dsePoll} />
          <CfgSwitch of={slot} name="display_screen" label={S.dseShowScreen} />
          <ConfigDivider />
          <CalTile slot={slot} />
        </>
      )}
    </ConfigCard>
  );
}
