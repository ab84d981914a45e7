/*
 * Draws one usage meter as a card with its value, a bar and a line of notes. The figures and their
 * colour come from the billing wording, so the card itself only decides which parts to show.
 */
import type { CSSProperties } from "react";
import { Ks, KsCard, KsIconChip, KsLine, KsLinearProgress, type Icon } from "@/config/themes";
import { isFull, type Quota } from "@/utils/services/brand/quota";
import styles from "./billing.module.css";
import { fraction, meterColor, meterNote, meterValue } from "./billingWording";

interface Props {
  label: string;
  icon: Icon;
  meter: Quota;
  hint?: string | undefined;
}

export const MeterCard = ({ label, icon, meter, hint }: Props) => {
  // One colour serves the progress variable, the icon chip and the bold note of a full meter, so
  // they can't disagree.
  const color = meterColor(meter);
  // Undefined for a meter without a limit, which also has no bar. Its last line then appears only
  // if there is a hint.
  const note = meterNote(meter);
  return (
    <article aria-label={label} className={styles.meter} style={{ "--ks-progress": color } as CSSProperties}>
      <KsCard gap={10}>
        <KsLine gap="6px 12px" wrap>
          <KsIconChip icon={icon} color={color} />
          <h3 className={styles.label}>{label}</h3>
          <span className={styles.value}>{meterValue(meter)}</span>
        </KsLine>
        {meter.limit >= 0 && <KsLinearProgress label={label} value={fraction(meter)} />}
        {(note ?? hint) && (
          <KsLine as="p" gap="2px 16px" wrap align="stretch" justify="space-between" className={styles.note}>
            {note && (isFull(meter) ? <b style={{ color: Ks.ink(color) }}>{note}</b> : <span>{note}</span>)}
            {hint && <span>{hint}</span>}
          </KsLine>
        )}
      </KsCard>
    </article>
  );
};
