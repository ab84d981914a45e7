import { useQuery } from "@tanstack/react-query";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import { KsIconButton, KsListTile, KsSectionHeader, KsSkeleton, KsSwitch } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { channelNameFor } from "@/utils/services/brand/channelNames";
import type { LiveValue } from "@/utils/services/live/LiveValues";
import { DeviceCapabilities } from "./DeviceCapabilities";
import styles from "./DeviceControlPanel.module.css";
import { readOutputs, type Output } from "./outputs";
import { OutputState } from "./OutputState";
import { namesOf } from "./QuickPower";
import { deviceKeys } from "./directory/useDevices";
import { useOutput } from "./useOutput";

interface Props {
  deviceId: string;
  capabilities?: DeviceCapabilities | undefined;
}

/** @public A switch for each output of a device. */
export const DeviceControlPanel = ({ deviceId, capabilities = DeviceCapabilities.standard }: Props) => {
  const { client, channelNames, cloudStatus, live } = useServices();
  const { data: names } = useQuery({
    queryKey: deviceKeys.channelNames(deviceId),
    queryFn: async () => (await namesOf(channelNames, deviceId)) ?? [],
  });
  // How many there are is known before the device has told their positions.
  const channels = Array.from({ length: capabilities.output_num ?? 0 }, (_, at) => ({ channel: at + 1 }));
  const lastHeard = (channel: number) =>
    live.read({ deviceId, type: "TIMESERIES", key: DeviceCapabilities.outputKey(capabilities, channel) })?.ts;
  const outputs = useQuery({
    queryKey: deviceKeys.outputs(deviceId),
    queryFn: async (): Promise<{ channel: number; reported?: LiveValue }[]> => {
      // The answer has no time, and this phone's clock may be wrong. It is just newer than what was heard before.
      const before = new Map(channels.map(({ channel }) => [channel, lastHeard(channel)]));
      const positions = await readOutputs(client, deviceId, capabilities).catch((error: unknown) => {
        cloudStatus.reportFailure();
        throw error;
      });
      return positions.map(({ channel, on }) => ({
        channel,
        reported: { ts: (before.get(channel) ?? 0) + 0.5, value: String(on) },
      }));
    },
    placeholderData: channels,
  });
  const refresh = (
    <KsIconButton icon={RefreshIcon} label={S.refresh} onClick={() => void outputs.refetch()} />
  );

  const content = () => {
    if (outputs.isError) return <p className={styles.note}>{S.dcpOffline}</p>;
    if (outputs.data?.length === 0) return <p className={styles.note}>{S.dcpNoOutputs}</p>;
    return outputs.data?.map(({ channel, reported }) => (
      <OutputTile
        key={channel}
        output={{ deviceId, capabilities, channel }}
        name={channelNameFor(`do${channel}`, names, undefined, S.ctOutputN(channel))}
        reported={reported}
      />
    ));
  };
  return (
    <section className={styles.panel}>
      <KsSectionHeader title={S.dcpControls} trailing={refresh} />
      {content()}
    </section>
  );
};

interface TileProps {
  output: Output;
  name: string;
  reported: LiveValue | undefined;
}

const OutputTile = ({ output, name, reported }: TileProps) => {
  const { on, state, change } = useOutput(output, { online: true, name, reported });
  return (
    <KsListTile
      title={name}
      subtitle={
        <>
          {on === undefined ? " " : on ? S.lnOn : S.lnOff}
          <OutputState state={state} />
        </>
      }
      trailing={
        on === undefined ? (
          <KsSkeleton width={48} height={28} radius={14} />
        ) : (
          <KsSwitch value={on} onChanged={change} semanticLabel={name} />
        )
      }
    />
  );
};
