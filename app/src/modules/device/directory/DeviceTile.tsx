import { useQuery } from "@tanstack/react-query";
import { useId, useState, type ReactNode } from "react";
import { KsCard, KsIconChip, KsListTile, KsSheet, KsSwitch } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLive } from "@/core/live/useLive";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "../DeviceCapabilities";
import { DeviceControlPanel } from "../DeviceControlPanel";
import { DeviceReadings } from "./DeviceReadings";
import styles from "./DeviceTile.module.css";
import { deviceIcon } from "../deviceWording";
import type { ListedDevice } from "./ListedDevice";
import { outputCount } from "../outputs";
import { OutputState } from "../OutputState";
import { Presence } from "./Presence";
import { QuickPower } from "../QuickPower";
import { deviceKeys } from "./useDevices";
import { useOutput } from "../useOutput";

interface Props {
  device: ListedDevice;
}

/** A device with its state and, at the end, what it can do: its switch, its outputs, or its readings. */
export const DeviceTile = ({ device }: Props) => {
  const listed = { ts: device.activeTs ?? 0, value: String(device.active) };
  const active = useLive(device.id, "ATTRIBUTES", "active", listed);
  const online = active?.value === undefined ? device.active : active.value === "true";
  // A device that went away since the list came was last heard when that was reported.
  const lastActivity = device.active && active && active !== listed ? active.ts : device.lastActivity;
  const parts = { device, online, presence: <Presence online={online} lastActivity={lastActivity} /> };
  const outputs = outputCount(device);
  if (outputs === 1) return <SwitchRow {...parts} />;
  if (outputs > 1) return <OutputsRow {...parts} />;
  return <Row {...parts} trailing={<DeviceReadings device={device} online={online} />} />;
};

interface PartProps extends Props {
  online: boolean;
  presence: ReactNode;
}

interface RowProps extends PartProps {
  trailing: ReactNode;
  onTap?: () => void;
}

const Row = ({ device, online, presence, trailing, onTap }: RowProps) => (
  <KsCard padding={0} className={styles.card}>
    <KsListTile
      title={
        <span className={styles.name} dir="auto">
          {device.name}
        </span>
      }
      subtitle={presence}
      leading={
        <KsIconChip icon={deviceIcon(device)} color={online ? "var(--ks-accent)" : "var(--ks-text-lo)"} />
      }
      trailing={trailing}
      onTap={onTap}
      opens={onTap !== undefined}
    />
  </KsCard>
);

const SwitchRow = ({ device, online, presence }: PartProps) => {
  const { id, name, capabilities = DeviceCapabilities.standard } = device;
  const output = { deviceId: id, capabilities, channel: 1 };
  const { on, state, change } = useOutput(output, {
    online,
    name,
    reported: useReportedPower(device, online),
  });
  const stateId = useId();
  return (
    <Row
      device={device}
      online={online}
      presence={
        <span id={stateId}>
          {presence}
          <OutputState state={state} />
        </span>
      }
      trailing={
        <KsSwitch value={on ?? false} onChanged={change} semanticLabel={name} describedBy={stateId} />
      }
    />
  );
};

/** What the list knows of the output. Where that is nothing, the device is asked. */
const useReportedPower = ({ id, capabilities, readings }: ListedDevice, online: boolean) => {
  const { client } = useServices();
  const { data } = useQuery({
    queryKey: deviceKeys.power(id),
    queryFn: async () => (await QuickPower.read(client, id, capabilities)) ?? null,
    enabled: online && !readings["do1"],
  });
  // The answer has no time, and this phone's clock may be ahead: every live reading counts as newer.
  return readings["do1"] ?? (data ? { ts: 0, value: String(data.on) } : undefined);
};

const OutputsRow = ({ device, online, presence }: PartProps) => {
  const [open, setOpen] = useState(false);
  return (
    <>
      <Row
        device={device}
        online={online}
        presence={presence}
        trailing={S.capOutputs(outputCount(device))}
        onTap={() => setOpen(true)}
      />
      <KsSheet open={open} onClose={() => setOpen(false)} title={device.name}>
        <DeviceControlPanel deviceId={device.id} capabilities={device.capabilities} />
      </KsSheet>
    </>
  );
};
