import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./PinCard.module.css";

export type PinRow = readonly [label: string, value: string];

interface Props {
  title: string | undefined;
  rows: readonly PinRow[];
  color: string;
  onOpen: (() => void) | undefined;
}

/** The details of the selected pin, over the lower edge of its plan or map. */
export const PinCard = ({ title, rows, color, onOpen }: Props) => (
  <div className={styles.card} data-holds>
    <i style={{ color }} />
    <output className={styles.words} aria-live="off">
      {title && <b>{title}</b>}
      {rows.map(([label, value], place) => (
        // oxlint-disable-next-line react/no-array-index-key -- Two tiles of a zone may have the same label.
        <span key={place} className={styles.row}>
          {label && <bdi>{label}</bdi>} <b>{value}</b>
        </span>
      ))}
    </output>
    {onOpen && (
      <KsButton look="text" onClick={onOpen}>
        {S.avOpenZone}
      </KsButton>
    )}
  </div>
);
