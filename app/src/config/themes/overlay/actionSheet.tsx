import CheckIcon from "~icons/material-symbols/check-rounded";
import { tick } from "@/platform/haptics";
import { isolated } from "../isolated";
import { KsIconChip } from "../surfaces/KsIconChip";
import styles from "./actionSheet.module.css";
import type { MenuItem } from "./KsMenu";
import { KsSheet } from "./KsSheet";
import { modalOf } from "./modalOf";
import { openLayer } from "./overlay";

export interface SheetAction extends MenuItem {
  /** Under the label. */
  detail?: string | undefined;
  /** Of the icon. */
  color?: string | undefined;
}

interface ActionSheet {
  title: string;
  subtitle?: string | undefined;
  /** Entries that are false are left out. */
  actions: readonly (SheetAction | false | undefined)[];
}

/** Offers the actions for a thing. The sheet closes, then the chosen action runs. */
export async function showActionSheet({ title, subtitle, actions }: ActionSheet): Promise<void> {
  const chosen = await openLayer<SheetAction>((layer) => (
    <KsSheet {...modalOf(layer)} title={title} subtitle={subtitle}>
      <div className={styles.actions}>
        {actions.map(
          (action, place) =>
            // oxlint-disable-next-line react/no-array-index-key -- Two rooms can have one name, and no entry moves.
            action && <Entry key={place} action={action} onTap={() => layer.close(action)} />,
        )}
      </div>
    </KsSheet>
  ));
  chosen?.onSelect();
}

const Entry = ({ action, onTap }: { action: SheetAction; onTap: () => void }) => {
  const { label, detail, icon, color = "var(--ks-accent)", danger, disabled, checked } = action;
  return (
    <button
      type="button"
      className={styles.action}
      disabled={disabled}
      aria-pressed={checked}
      data-entry
      data-danger={danger || undefined}
      onClick={() => {
        tick();
        onTap();
      }}
    >
      {icon && <KsIconChip icon={icon} color={danger ? "var(--ks-danger)" : color} />}
      <span className={styles.texts}>
        <span>{isolated(label)}</span>
        {detail && <span className={styles.detail}>{isolated(detail)}</span>}
      </span>
      {checked && <CheckIcon className={styles.check} />}
    </button>
  );
};
