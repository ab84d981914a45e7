import type { CSSProperties } from "react";
import { useStore } from "zustand";
import NumbersIcon from "~icons/material-symbols/numbers-rounded";
import SpeedIcon from "~icons/material-symbols/speed-outline-rounded";
import { Ks, KsButton, KsIconChip } from "@/config/themes";
import { S } from "@/generated/S";
import { numberText } from "@/utils/format";
import type { Channel } from "../board/Board";
import { untold } from "../controlWording";
import styles from "./readouts.module.css";

interface Props {
  channel: Channel;
  name: string;
}

export const InputChip = ({ channel, name }: Props) => {
  const { shown, reading } = useStore(channel.view);
  return (
    <p
      className={styles.chip}
      data-on={shown.value === 1 || undefined}
      style={{ "--ink": Ks.ink(Ks.palette.success) } as CSSProperties}
    >
      <span className={styles.dot} />
      <bdi>{name}</bdi> <b>{shown.value === undefined ? untold(reading) : shown.value ? S.ctOn : S.ctOff}</b>
    </p>
  );
};

export const AnalogChip = ({ channel, name }: Props) => {
  const {
    shown: { value },
    reading,
  } = useStore(channel.view);
  return (
    <p className={styles.chip} data-analog>
      <SpeedIcon aria-hidden />
      <bdi>{name}</bdi>{" "}
      <b dir="auto">
        {value === undefined ? untold(reading) : numberText(value, Number.isInteger(value) ? 0 : 2)}
      </b>
    </p>
  );
};

export const CounterRow = ({ channel, name, mayControl }: Props & { mayControl: boolean }) => {
  const {
    shown: { value },
    reading,
    isBusy,
  } = useStore(channel.view);
  return (
    <div className={`${styles.line} ${styles.counter}`}>
      <KsIconChip icon={NumbersIcon} size={36} color={Ks.palette.violet} />
      <span className={styles.name}>{name}</span>
      <span className={styles.figure} data-untold={value === undefined || undefined}>
        {value === undefined ? untold(reading) : numberText(value)}
      </span>
      <KsButton
        look="text"
        aria-label={`${S.ctReset}: ${name}`}
        disabled={isBusy || !mayControl}
        onClick={() => void channel.set({ value: 0 })}
      >
        {S.ctReset}
      </KsButton>
    </div>
  );
};
