import { useStore } from "zustand";
import LightIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import { Ks, KsCard, KsIconChip, KsSlider } from "@/config/themes";
import { tick } from "@/platform/haptics";
import type { Channel } from "../board/Board";
import { untold } from "../controlWording";
import styles from "./readouts.module.css";

/** Of releases this close together, in milliseconds, the last is sent. */
const pause = 120;

export const DimmerCard = ({
  channel,
  name,
  mayControl,
}: {
  channel: Channel;
  name: string;
  mayControl: boolean;
}) => {
  const { shown, reading } = useStore(channel.view);
  const level = shown.value === undefined ? untold(reading) : `${shown.value}%`;
  return (
    <KsCard padding={0} className={styles.dimmer}>
      <div className={styles.line}>
        <KsIconChip icon={LightIcon} color={shown.value ? Ks.palette.warning : "var(--ks-text-lo)"} />
        <span className={styles.name}>{name}</span>
        <bdi className={styles.figure} data-untold={shown.value === undefined || undefined}>
          {level}
        </bdi>
      </div>
      <KsSlider
        hideLabel
        label={name}
        value={shown.value ?? 0}
        format={() => level}
        disabled={!mayControl}
        onChange={(value) => channel.hold({ value })}
        onCommit={(value) => {
          tick();
          channel.setAfter(pause, { value });
        }}
      />
    </KsCard>
  );
};
