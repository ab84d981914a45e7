/*
 * Draws the kind filter as chips without keeping any state: a tap hands the resulting list to
 * `onChange`, and the caller passes it back as `chosen`.
 */
import { KsChip, KsChipRow } from "@/config/themes";
import { S } from "@/generated/S";
import { toggled } from "@/utils/toggled";

interface Props {
  /** None stands for all. */
  chosen: readonly string[];
  onChange: (kinds: readonly string[]) => void;
}

/**
 * The keys are what the backend receives as `kinds`, and their order is that of the chips.
 */
const kindNames = () => ({
  command: S.hsKindCommand,
  note: S.hsKindNote,
  connection: S.hsKindConnection,
  alarm: S.acAlarms,
  settings: S.ctSettings,
  firmware: S.acUpdates,
  maintenance: S.hsKindMaintenance,
});

export const KindChips = ({ chosen, onChange }: Props) => (
  <KsChipRow label={S.a11yFilter}>
    <KsChip check={false} selected={chosen.length === 0} onTap={() => onChange([])}>
      {S.hsEverything}
    </KsChip>
    {Object.entries(kindNames()).map(([kind, name]) => (
      <KsChip key={kind} selected={chosen.includes(kind)} onTap={() => onChange(toggled(chosen, kind))}>
        {name}
      </KsChip>
    ))}
  </KsChipRow>
);
