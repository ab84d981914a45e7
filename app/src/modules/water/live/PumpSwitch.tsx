import { Ks, KsChip, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { useCapabilities } from "@/modules/device/deviceQueries";
import { useOutput } from "@/modules/device/useOutput";
import { useOldAge } from "@/widgets/useOldAge";
import type { Pump } from "../sensors/Sensor";

/** Undefined while nobody knows how the device numbers its outputs, or whether this one is on. */
export const usePump = (pump: Pump, name: string, failed = S.wtPumpFailed) => {
  const { data: capabilities } = useCapabilities(pump.deviceId);
  const { on, oldSince, change } = useOutput(
    {
      deviceId: pump.deviceId,
      capabilities: capabilities ?? DeviceCapabilities.standard,
      channel: pump.output,
    },
    { online: true, name, failed, refusedBy: "pump" },
  );
  return capabilities === undefined || on === undefined ? undefined : { on, oldSince, change };
};

interface Props {
  pump: Pump;
  /** What people are told of it by. */
  name: string;
  on?: string;
  off?: string;
  failed?: string;
  icon?: Icon | undefined;
}

export const PumpSwitch = ({ pump, name, icon, failed, ...words }: Props) => {
  const known = usePump(pump, name, failed);
  const age = useOldAge(known?.oldSince);
  if (!known) return null;
  const { on, change } = known;
  return (
    <KsChip
      icon={icon}
      check={false}
      color={age ? "var(--ks-text-lo)" : Ks.palette.success}
      selected={on}
      disabled={!change}
      onTap={() => change?.(!on)}
    >
      {on ? (words.on ?? S.wtPumpOn) : (words.off ?? S.wtPumpOff)}
      {age}
    </KsChip>
  );
};
