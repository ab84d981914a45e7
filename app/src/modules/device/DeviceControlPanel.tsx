/*
 * Draws the switches of one device from a single answer of `useControlPanel`, which holds the
 * channels, the capabilities and whether the local network was used. `Loaded` chooses between
 * placeholders, the reason for a failure and the tiles. Each tile then has its own `useOutput`, so
 * the position and the last tap of one output are kept apart from those of the others.
 */
import type { ReactNode } from "react";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import {
  Ks,
  KsCard,
  KsIconChip,
  KsListTile,
  KsSectionHeader,
  KsSkeleton,
  KsStack,
  KsStatusPill,
  KsSwitch,
} from "@/config/themes";
import { S } from "@/generated/S";
import { liveOf } from "@/utils/known";
import { isDenied } from "@/utils/services/device/callDevice";
import { isDeviceOffline } from "@/utils/services/failure/failureOf";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { Loaded } from "@/widgets/page/Loaded";
import { RefreshButton } from "@/widgets/page/RefreshButton";
import { useKnownText } from "@/widgets/useKnownText";
import type { DeviceCapabilities } from "./DeviceCapabilities";
import styles from "./DeviceControlPanel.module.css";
import { outputCount, type Output } from "./outputs";
import { OutputState } from "./OutputState";
import { outputName } from "./QuickPower";
import { useChannelNames } from "./useChannelNames";
import { useControlPanel } from "./useControlPanel";
import { useOutput, type OutputOptions } from "./useOutput";

interface Props {
  deviceId: string;
  /** The name under which the device is listed among those on this Wi-Fi. */
  name?: string | undefined;
  /** Where the caller has them. */
  capabilities?: DeviceCapabilities | undefined;
  /** For one panel among several. "On this Wi-Fi" takes the place of the status. */
  heading?: { title: string; status: ReactNode };
}

/** @public A switch for each output of a device. Uses the local network while the platform is unreachable. */
export const DeviceControlPanel = ({ deviceId, name = "", capabilities, heading }: Props) => {
  // The caller's `capabilities` go in here and set the number of placeholders. The tiles use those
  // of the answer, which take the same name inside `Loaded`.
  const answer = useControlPanel(deviceId, name, capabilities);
  const isLocal = answer.data?.isLocal ?? false;
  const names = useChannelNames(deviceId);
  // Also true while the first answer is on its way, but `isLocal` is false then, so the Wi-Fi pill
  // needs both. After an error the pill gives way to the caller's status, even if older data is
  // still there.
  const isReached = answer.error === undefined;
  // Serves as the failure's title unless the error is a denial. It goes to `whyNotSwitched` only
  // when there is data from before; otherwise that gets an empty text.
  const missing = isDeviceOffline(answer.error) ? S.ctDeviceIsOffline : S.dcpOffline;
  const title = heading?.title ?? S.dcpControls;
  // The `output` element stays in place while its content changes, so screen readers can announce
  // a move to the local network.
  const trailing = (
    <>
      <output>
        {isReached && isLocal ? (
          <KsStatusPill dot label={S.lnTitle} color={Ks.palette.teal} />
        ) : (
          heading?.status
        )}
      </output>
      <RefreshButton onRefresh={answer.reload} />
    </>
  );
  return (
    <KsStack as="section" gap={8} className={styles.panel} aria-label={title}>
      <KsSectionHeader title={title} trailing={trailing} />
      <Loaded
        small
        load={answer}
        failedTitle={isDenied(answer.error) ? undefined : missing}
        why={(error) => whyNotSwitched(error, "", answer.data ? missing : "")}
        skeleton={<Waiting count={outputCount({ capabilities })} />}
      >
        {({ channels, capabilities }) => (
          <div className={styles.outputs}>
            {channels.length === 0 && <p className={styles.note}>{S.dcpNoOutputs}</p>}
            {channels.map((channel) => (
              <OutputTile
                key={channel}
                output={{ deviceId, capabilities, channel }}
                name={outputName({ capabilities, channel }, names)}
                // Enabled even if the position couldn't be read: people must be able to stop what runs.
                online
                isLocal={isLocal}
              />
            ))}
          </div>
        )}
      </Loaded>
    </KsStack>
  );
};

/** Placeholders. The number of outputs is known before their positions, so nothing below them moves. */
const Waiting = ({ count }: { count: number }) => (
  <div className={styles.outputs}>
    {Array.from({ length: Math.max(1, count) }, (_, at) => (
      <KsSkeleton key={at} height={66} radius={16} />
    ))}
  </div>
);

/**
 * `options` is everything but the output (`name`, `online`, `isLocal`) and goes to `useOutput` as
 * it is. Text, icon colour and switch all come from `known`, so they can't tell of different
 * positions; `state` only says how the last tap went.
 */
const OutputTile = ({ output, ...options }: OutputOptions & { output: Output }) => {
  const { known, state, change } = useOutput(output, options);
  const text = useKnownText(known, (on) => (on ? S.lnOn : S.lnOff));
  return (
    <KsCard padding={0} className={styles.output}>
      <KsListTile
        leading={
          <KsIconChip
            icon={PowerIcon}
            size={36}
            color={liveOf(known) ? Ks.palette.accent : "var(--ks-text-lo)"}
          />
        }
        title={options.name}
        subtitle={
          <>
            {text}
            <OutputState state={state} />
          </>
        }
        trailing={<KsSwitch value={liveOf(known)} onChanged={change} semanticLabel={options.name} />}
      />
    </KsCard>
  );
};
