import { Ks, KsChip, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { useCapabilities } from "@/modules/device/deviceQueries";
import { useOutput } from "@/modules/device/useOutput";
import type { Pump } from "../sensors/Sensor";

interface Props {
  pump: Pump;
  /** What people are told of it by. */
  name: string;
  on?: string;
  off?: string;
  failed?: string;
  icon?: Icon | undefined;
}

/** Nothing while nobody knows how the device numbers its outputs, or whether this one is on. */
export const PumpSwitch = ({ pump, name, icon, failed = S.wtPumpFailed, ...words }: Props) => {
  const { data: capabilities } = useCapabilities(pump.deviceId);
  const { on, change } = useOutput(
    {
      deviceId: pump.deviceId,
      capabilities: capabilities ?? DeviceCapabilities.standard,
      channel: pump.output,
    },
    { online: true, name, failed, refusedBy: "pump" },
  );
  if (capabilities === undefined || on === undefined) return null;
  return (
    <KsChip
      icon={icon}
      check={false}
      color={Ks.palette.success}
      selected={on}
      disabled={!change}
      onTap={() => change?.(!on)}
    >
      {on ? (words.on ?? S.wtPumpOn) : (words.off ?? S.wtPumpOff)}
    </KsChip>
  );
};
