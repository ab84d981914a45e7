import { useQuery } from "@tanstack/react-query";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import { KsIconButton, KsListTile, KsSectionHeader, KsSkeleton, KsSwitch } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { channelNameFor } from "@/utils/services/brand/channelNames";
import { DeviceCapabilities } from "./DeviceCapabilities";
import styles from "./DeviceControlPanel.module.css";
import { readOutputs, type Output } from "./outputs";
import { OutputState } from "./OutputState";
import { namesOf } from "./QuickPower";
import { deviceKeys } from "./useDevices";
import { useOutput } from "./useOutput";

interface Props {
  deviceId: string;
  capabilities?: DeviceCapabilities | undefined;
}

/** A switch for each output of a device. */
export const DeviceControlPanel = ({ deviceId, capabilities = DeviceCapabilities.standard }: Props) => {
  const { client, channelNames, cloudStatus } = useServices();
  const { data: names } = useQuery({
    queryKey: deviceKeys.channelNames(deviceId),
    queryFn: async () => (await namesOf(channelNames, deviceId)) ?? [],
  });
  const outputs = useQuery({
    queryKey: deviceKeys.outputs(deviceId),
    queryFn: (): Promise<{ channel: number; on?: boolean }[]> =>
      readOutputs(client, deviceId, capabilities).catch((error: unknown) => {
        cloudStatus.reportFailure();
        throw error;
      }),
    // How many there are is known before the device has told their positions.
    placeholderData: Array.from({ length: capabilities.output_num ?? 0 }, (_, at) => ({ channel: at + 1 })),
  });
  const refresh = (
    <KsIconButton icon={RefreshIcon} label={S.refresh} onClick={() => void outputs.refetch()} />
  );

  const content = () => {
    if (outputs.isError) return <p className={styles.note}>{S.dcpOffline}</p>;
    if (outputs.data?.length === 0) return <p className={styles.note}>{S.dcpNoOutputs}</p>;
    return outputs.data?.map(({ channel, on }) => (
      <OutputTile
        key={channel}
        output={{ deviceId, capabilities, channel }}
        name={channelNameFor(`do${channel}`, names, undefined, S.ctOutputN(channel))}
        reported={on === undefined ? undefined : { ts: outputs.dataUpdatedAt, value: String(on) }}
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
  reported: { ts: number; value: string } | undefined;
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
