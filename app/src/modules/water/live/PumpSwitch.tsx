import { Ks, KsChip, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { useCapabilities } from "@/modules/device/deviceQueries";
import type { Output } from "@/modules/device/outputs";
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

/**
 * Nothing while nobody knows how the device numbers its outputs, or whether this one is on. The usual numbers are for a
 * device that says nothing: else they might name another one.
 */
export const PumpSwitch = (props: Props) => {
  const { data: capabilities } = useCapabilities(props.pump.deviceId);
  return (
    capabilities !== undefined && (
      <Known {...props} capabilities={capabilities ?? DeviceCapabilities.standard} />
    )
  );
};

const Known = ({ pump, name, icon, capabilities, ...words }: Props & Pick<Output, "capabilities">) => {
  const { on, change } = useOutput(
    { deviceId: pump.deviceId, capabilities, channel: pump.output },
    { online: true, name, failed: words.failed ?? S.wtPumpFailed, refusedBy: "pump" },
  );
  if (on === undefined) return null;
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
