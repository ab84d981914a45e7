/*
 * Lets the user link a sensor to a pump, given by a device and one of its outputs. It keeps no
 * draft of its own: each choice goes to `onChange` as a whole new sensor, and the owner passes it
 * back in. Choosing another device clears the output, because the number belonged to the device
 * before.
 */
import { useState } from "react";
import { KsSectionHeader, KsSelect } from "@/config/themes";
import { useDevicesById } from "@/core/data/useDevicesById";
import { S } from "@/generated/S";
import { useChannelCount } from "@/modules/device/useChannelCount";
import { NumberTiles } from "@/widgets/pick/NumberTiles";
import type { Sensor } from "./Sensor";

interface Props {
  sensor: Sensor;
  knownDevices: readonly string[];
  disabled: boolean;
  onChange: (sensor: Sensor) => void;
}

export function PumpFields({ sensor, knownDevices, disabled, onChange }: Props) {
  // The linked device is always offered, even if it is unknown: "No pump" must mean that there is none.
  const [linked] = useState(sensor.pumpDeviceId ?? sensor.deviceId);
  // The set drops duplicates and keeps the order of insertion, so the sensor's own device comes
  // first. `linked` keeps its first value, so the old device can be picked again after "No pump".
  const ids = [...new Set([sensor.deviceId, ...knownDevices, linked])];
  const devices = useDevicesById(ids).data;
  const { count } = useChannelCount({
    deviceId: sensor.pumpDeviceId ?? undefined,
    kind: "output",
    usual: 16,
  });
  // Falls back to the bare id while the devices are loading, or if the id is not among them.
  const nameOf = (id: string) =>
    id === sensor.deviceId ? S.wtSameDevice : (devices?.find((device) => device.id === id)?.name ?? id);
  return (
    <>
      <KsSectionHeader title={S.wtPumpLink} />
      <KsSelect<string | null>
        label={S.wtPumpDevice}
        disabled={disabled}
        options={[{ value: null, label: S.wtNoPump }, ...ids.map((id) => ({ value: id, label: nameOf(id) }))]}
        value={sensor.pumpDeviceId}
        onChange={(pumpDeviceId) =>
          pumpDeviceId !== sensor.pumpDeviceId && onChange({ ...sensor, pumpDeviceId, pumpOutput: null })
        }
      />
      {sensor.pumpDeviceId !== null && (
        <NumberTiles
          title={S.edOutputNo}
          count={Math.min(count, 16)}
          disabled={disabled}
          value={sensor.pumpOutput ?? 0}
          onChange={(pumpOutput) => onChange({ ...sensor, pumpOutput })}
        />
      )}
    </>
  );
}
