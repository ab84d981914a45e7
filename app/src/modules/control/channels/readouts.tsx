/*
 * Shows inputs and analog values, which are only read, and counters, which can also be set back to
 * 0. The first two subscribe to a value through useBoardValue; a counter needs useBoardChannel for
 * its setter and the state of its command. In all three the text comes from useKnownText, with the
 * wording of untold for a value not reported.
 */
import type { CSSProperties } from "react";
import NumbersIcon from "~icons/material-symbols/numbers-rounded";
import SpeedIcon from "~icons/material-symbols/speed-outline-rounded";
import { Ks, KsButton, KsIconChip } from "@/config/themes";
import { isUnderWay } from "@/core/data/useWishes";
import { S } from "@/generated/S";
import { numberText } from "@/utils/format";
import { liveOf } from "@/utils/known";
import { useKnownText } from "@/widgets/useKnownText";
import { untold } from "../controlWording";
import styles from "./readouts.module.css";
import { type ChannelProps, useBoardChannel, useBoardValue } from "./useBoardChannel";

export const InputChip = ({ page: { device, values }, number, name }: ChannelProps) => {
  const known = useBoardValue(device, "input", number);
  const text = useKnownText(known, (value) => (value ? S.ctOn : S.ctOff), untold(values));
  return (
    <p
      className={styles.chip}
      data-on={liveOf(known) === 1 || undefined}
      style={{ "--ink": Ks.ink(Ks.palette.success) } as CSSProperties}
    >
      <span className={styles.dot} />
      <bdi>{name}</bdi> <b>{text}</b>
    </p>
  );
};

export const AnalogChip = ({ page: { device, values }, number, name }: ChannelProps) => {
  const known = useBoardValue(device, "adc", number);
  // Whole numbers ask numberText for 0 places and others for 2, so 12 passes 0 and 12.5 passes 2.
  const text = useKnownText(
    known,
    (value) => numberText(value, Number.isInteger(value) ? 0 : 2),
    untold(values),
  );
  return (
    <p className={styles.chip} data-analog>
      <SpeedIcon />
      <bdi>{name}</bdi> <b dir="auto">{text}</b>
    </p>
  );
};

export const CounterRow = ({ page: { device, values }, number, name }: ChannelProps) => {
  // A reset is an ordinary set with the value 0. The button is locked while one is under way,
  // because a second 0 would wipe what was counted after the first.
  const { known, state, set } = useBoardChannel(device, "counter", number);
  const text = useKnownText(known, (value) => numberText(value), untold(values));
  return (
    <div className={`${styles.line} ${styles.counter}`}>
      <KsIconChip icon={NumbersIcon} size={36} color={Ks.palette.violet} />
      <span className={styles.name}>{name}</span>
      <span className={styles.figure} data-untold={known.is !== "live" || undefined}>
        {text}
      </span>
      <KsButton
        look="text"
        aria-label={`${S.ctReset}: ${name}`}
        disabled={isUnderWay(state) || !set}
        onClick={() => set?.(0)}
      >
        {S.ctReset}
      </KsButton>
    </div>
  );
};
