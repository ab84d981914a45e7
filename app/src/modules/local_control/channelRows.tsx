/*
 * Draws the rows of a device's page, one kind for each sort of channel. Section lays out a list
 * and calls its child function for every channel; the rows turn a touch into a command and pass it
 * to device.run. Channel values are numbers, with 0 meaning off. A lost device limits what the
 * rows offer, and isInert holds that rule for switches and sliders.
 */
import { Fragment, type ReactNode } from "react";
import OffIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import OnIcon from "~icons/material-symbols/lightbulb-rounded";
import { Ks, KsButton, KsGroup, KsRow, KsSlider, KsStatusPill, KsSwitchTile } from "@/config/themes";
import { S } from "@/generated/S";
import type { LanCommand } from "@/modules/device/lan/lanCommands";
import type { LanChannel } from "@/modules/device/lan/LanState";
import { knock, tick } from "@/platform/haptics";
import { clamp } from "@/utils/round";
import styles from "./channelRows.module.css";
import type { LanDevice } from "./useLanDevice";

interface Row {
  device: LanDevice;
  channel: LanChannel;
}

interface SectionProps {
  title: string;
  channels: readonly LanChannel[];
  children: (channel: LanChannel) => ReactNode;
}

/**
 * An empty list yields false, which React renders as nothing, so no lone heading appears. The
 * Fragment carries the key since the child function returns elements without one; channel.i must
 * therefore be unique within a list.
 */
export const Section = ({ title, channels, children }: SectionProps) =>
  channels.length > 0 && (
    <KsGroup title={title}>
      {channels.map((channel) => (
        <Fragment key={channel.i}>{children(channel)}</Fragment>
      ))}
    </KsGroup>
  );

/**
 * An unreachable device can't start anything. What is on can be turned off, because that is retried until it arrives.
 */
const isInert = ({ device, channel }: Row) => device.isLost && channel.v === 0;

/**
 * On a lost device, a switch at 0 gets no handler, while one at 1 keeps it and can still send mode
 * 0. Outputs and flags differ only in the kind that is sent.
 */
export const SwitchRow = ({ device, channel, kind }: Row & Pick<LanCommand, "kind">) => (
  <KsSwitchTile
    title={channel.n}
    value={channel.v !== 0}
    onChanged={
      isInert({ device, channel })
        ? undefined
        : (on) => device.run({ kind, index: channel.i, mode: Number(on) })
    }
  />
);

/**
 * The value is limited before it is shown: 37.6 becomes 38 and 104 becomes 100. A command is sent
 * on commit, not for each step of a drag.
 */
export const LevelRow = ({ device, channel }: Row) => (
  <div className={styles.row}>
    <KsSlider
      label={channel.n}
      value={Math.round(clamp(channel.v, 0, 100))}
      format={(value) => `${value}%`}
      disabled={isInert({ device, channel })}
      onCommit={(value) => {
        tick();
        device.run({ kind: "dac", index: channel.i, value });
      }}
    />
  </div>
);

/**
 * Off and on are separate buttons, and the channel's value isn't consulted. On a lost device only
 * turning on is disabled.
 */
export const LightRow = ({ device, channel }: Row) => {
  // Builds the busy flag and the handler from one command, so each button asks about exactly the
  // mode that it sends.
  const turn = (mode: number) => {
    const command = { kind: "light", index: channel.i, mode } as const;
    return {
      busy: device.isBusy(command),
      onClick() {
        tick();
        device.run(command);
      },
    };
  };
  return (
    <div className={styles.row}>
      <fieldset className={styles.light}>
        <legend>{channel.n}</legend>
        <KsButton look="outlined" icon={OffIcon} {...turn(0)}>
          {S.lnTurnOff}
        </KsButton>
        <KsButton look="tinted" color={Ks.palette.accent} icon={OnIcon} disabled={device.isLost} {...turn(1)}>
          {S.lnTurnOn}
        </KsButton>
      </fieldset>
    </div>
  );
};

/**
 * A scene can only be started, so a lost device disables it whatever the channel's value is.
 */
export const SceneRow = ({ device, channel }: Row) => {
  const command = { kind: "scene", index: channel.i } as const;
  return (
    <KsRow
      title={channel.n}
      trailing={
        <KsButton
          look="tinted"
          color={Ks.palette.accent}
          aria-label={`${S.lnRun}: ${channel.n}`}
          busy={device.isBusy(command)}
          disabled={device.isLost}
          onClick={() => {
            knock();
            device.run(command);
          }}
        >
          {S.lnRun}
        </KsButton>
      }
    />
  );
};

/**
 * Takes no device because an input is only displayed and sends nothing.
 */
export const InputRow = ({ channel }: Pick<Row, "channel">) => (
  <KsRow
    title={channel.n}
    trailing={
      channel.v === 0 ? (
        <KsStatusPill label={S.lnOff} color="var(--ks-text-lo)" />
      ) : (
        <KsStatusPill label={S.lnOn} color={Ks.palette.success} />
      )
    }
  />
);
