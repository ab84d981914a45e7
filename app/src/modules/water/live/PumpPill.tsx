/*
 * Shows a sensor's linked pump as a chip that tells whether it runs and switches it when tapped.
 * State and control both come from the caller.
 */
import PumpIcon from "~icons/material-symbols/water-rounded";
import { Ks, KsChip } from "@/config/themes";
import { S } from "@/generated/S";
import { pumpKey, pumpOf, type Sensor } from "../sensors/Sensor";
import type { Switching } from "../useWater";
import type { Readings } from "./Readings";

export interface Live {
  readings: Readings;
  switching: Switching;
}

/** Nothing while nobody knows whether its pump runs. */
export function PumpPill({ sensor, readings, switching }: Live & { sensor: Sensor }) {
  const pump = pumpOf(sensor);
  const on = pump && readings.pumps[pumpKey(pump)];
  // Compares with undefined because false is a known state: a stopped pump still needs its chip,
  // to be started.
  if (!pump || on === undefined) return null;
  return (
    <KsChip
      icon={sensor.kind === "tank" ? PumpIcon : undefined}
      check={false}
      color={Ks.palette.success}
      selected={on}
      disabled={!switching.mayControl || switching.isBusy(pump)}
      onTap={() => switching.turn(pump, !on, sensor.label)}
    >
      {on ? S.wtPumpOn : S.wtPumpOff}
    </KsChip>
  );
}
