import type { ReactNode } from "react";
import { ink, palette } from "../Ks";
import { KsIconChip, type Icon } from "../surfaces/KsIconChip";
import { KsListTile } from "../surfaces/KsListTile";

interface Props {
  title: string;
  subtitle?: ReactNode;
  icon?: Icon | undefined;
  /** The colour of the icon. */
  tint?: string | undefined;
  /** At the end of the row: a value, a pill, a button. It takes the place of the arrow. */
  trailing?: ReactNode;
  /** Overrides the arrow: true keeps it next to `trailing`. */
  opens?: boolean | undefined;
  onTap?: (() => void) | undefined;
  /** For what destroys something: icon and title are red. */
  danger?: boolean | undefined;
}

export const KsRow = ({ title, icon, tint, trailing, opens, danger, ...rest }: Props) => (
  <KsListTile
    {...rest}
    leading={icon && <KsIconChip icon={icon} color={danger ? palette.danger : tint} size={36} />}
    title={danger ? <bdi style={{ color: ink(palette.danger) }}>{title}</bdi> : title}
    trailing={trailing}
    opens={opens ?? Boolean(rest.onTap && !trailing)}
    // Also while nothing is there yet: the button would lose the focus to the spinner that it brings up.
    withControls={trailing !== undefined && typeof trailing !== "string"}
  />
);
