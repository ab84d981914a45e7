import type { ReactNode } from "react";
import { KsCard, KsCheckbox, KsIconChip, KsSelect, type Icon } from "@/config/themes";
import styles from "./security.module.css";
import type { TrackerConfig } from "./TrackerConfig";
import type { ConfigForm } from "./useTrackerConfig";

export const Card = (props: { icon: Icon; color: string; title: string; children: ReactNode }) => (
  <section aria-label={props.title}>
    <KsCard gap={12} className={styles.card}>
      <h2>
        <KsIconChip icon={props.icon} color={props.color} size={34} />
        {props.title}
      </h2>
      {props.children}
    </KsCard>
  </section>
);

export const CheckRow = ({
  config,
  change,
  name,
  label,
}: ConfigForm & { name: keyof TrackerConfig; label: string }) => (
  <KsCheckbox label={label} checked={config[name] === 1} onChange={(on) => change(name, Number(on))} />
);

interface Picking {
  label: string;
  choices: readonly number[];
  word: (choice: number) => string;
  value: number;
  onChange: (choice: number) => void;
}

/** A value that is none of the choices shows as none, and stays until one is picked. */
export const Picker = ({ choices, word, value, ...field }: Picking) => (
  <KsSelect
    {...field}
    options={choices.map((choice) => ({ value: choice, label: word(choice) }))}
    value={choices.find((choice) => choice === value)}
  />
);
