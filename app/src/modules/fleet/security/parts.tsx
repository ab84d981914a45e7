import { KsCheckbox, KsSelect } from "@/config/themes";
import type { TrackerConfig } from "./TrackerConfig";
import type { ConfigForm } from "./useTrackerConfig";

export const CheckRow = ({
  config,
  change,
  name,
  label,
}: Partial<ConfigForm> & { name: keyof TrackerConfig; label: string }) => (
  <KsCheckbox label={label} checked={config?.[name] === 1} onChange={(on) => change?.(name, Number(on))} />
);

interface Picking {
  label: string;
  choices: readonly number[];
  word: (choice: number) => string;
  value: number;
  onChange: (choice: number) => void;
}

/** A value outside the choices shows as empty, and stays until one is picked. */
export const Picker = ({ choices, word, value, ...field }: Picking) => (
  <KsSelect
    {...field}
    options={choices.map((choice) => ({ value: choice, label: word(choice) }))}
    value={choices.find((choice) => choice === value)}
  />
);
