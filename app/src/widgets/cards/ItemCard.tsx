import type { ReactNode } from "react";
import OpensIcon from "~icons/material-symbols/chevron-right-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import {
  KsCard,
  KsIconButton,
  KsIconChip,
  KsLine,
  KsParts,
  KsPressable,
  KsSpinner,
  type Icon,
} from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./ItemCard.module.css";

interface Props {
  icon: Icon;
  color: string;
  /** The card is slightly tinted with the colour. */
  tinted?: boolean;
  title: string;
  line?: ReactNode;
  /** A tap on the texts. */
  onOpen?: () => void;
  /** A tap anywhere but on its controls. */
  onTap?: (() => void) | undefined;
  /** What a screen reader calls that tap; the title unless given. */
  tapLabel?: string;
  /** An arrow after the title says that a tap opens something. */
  opens?: boolean;
  onLongPress?: (() => void) | undefined;
  /** Gives it a bin, as the last of its buttons. */
  onDelete?: (() => void) | undefined;
  /** Beside the texts, or under them where it would leave them too little room. */
  trailing?: ReactNode;
  /** Shows a spinner in place of `trailing`. */
  busy?: boolean;
  /** At the start of the last line, across from the buttons. */
  status?: ReactNode;
  buttons?: ReactNode;
  children?: ReactNode;
}

/** One thing of a list, with its state and its actions. */
export const ItemCard = (props: Props) => {
  const { icon, color, tinted, title, line, onOpen, onTap, onLongPress, onDelete, status, buttons } = props;
  const hasFoot = Boolean(status || buttons);
  const bin = onDelete && (
    <KsIconButton icon={DeleteIcon} label={S.delete} size={22} className={styles.bin} onClick={onDelete} />
  );
  return (
    <article aria-label={title} className={styles.item}>
      <KsCard
        withControls
        {...{ onTap, onLongPress }}
        label={props.tapLabel ?? title}
        className={styles.card}
        color={tinted ? `color-mix(in srgb, ${color} 6%, var(--ks-card))` : undefined}
      >
        <div className={styles.head}>
          <KsIconChip icon={icon} color={color} size={46} />
          <KsPressable className={styles.texts} onTap={onOpen}>
            <span className={styles.title}>
              <bdi>{title}</bdi>
              {(onOpen || props.opens) && <OpensIcon />}
            </span>
            {line && (
              <bdi className={styles.line}>{typeof line === "string" ? <KsParts text={line} /> : line}</bdi>
            )}
          </KsPressable>
          <div className={styles.trailing}>
            {props.busy && (
              <span className={styles.busy} aria-busy>
                <KsSpinner size={18} label={S.ksLoading} />
              </span>
            )}
            {props.trailing}
            {!hasFoot && bin}
          </div>
        </div>
        {props.children}
        {hasFoot && (
          <KsLine gap={0} wrap>
            {status}
            <div className={styles.buttons}>
              {buttons}
              {bin}
            </div>
          </KsLine>
        )}
      </KsCard>
    </article>
  );
};
