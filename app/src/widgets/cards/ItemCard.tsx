import type { ReactNode } from "react";
import OpensIcon from "~icons/material-symbols/chevron-right-rounded";
import { KsAppearIn, KsCard, KsIconChip, KsPressable, type Icon } from "@/config/themes";
import styles from "./ItemCard.module.css";

/** Cards one below the other, and side by side where there is room. */
export const CardGrid = <Item extends { readonly id: string }>(props: {
  items: readonly Item[];
  children: (item: Item) => ReactNode;
}) => (
  <div className={styles.grid}>
    {props.items.map((item, index) => (
      <KsAppearIn key={item.id} index={index}>
        {props.children(item)}
      </KsAppearIn>
    ))}
  </div>
);

interface Props {
  icon: Icon;
  color: string;
  /** The card takes a little of the colour. */
  tinted?: boolean;
  title: string;
  line?: ReactNode;
  /** A tap on the texts. */
  onOpen?: () => void;
  trailing?: ReactNode;
  /** At the start of the foot, across from the buttons. */
  status?: ReactNode;
  buttons?: ReactNode;
  children?: ReactNode;
}

/** One thing of a list: what it is, how it stands, and what can be done to it. */
export const ItemCard = ({ icon, color, tinted, title, line, onOpen, status, buttons, ...parts }: Props) => (
  <article aria-label={title} className={styles.item}>
    <KsCard
      className={styles.card}
      color={tinted ? `color-mix(in srgb, ${color} 6%, var(--ks-card))` : undefined}
    >
      <div className={styles.head}>
        <KsIconChip icon={icon} color={color} size={46} />
        <KsPressable className={styles.texts} onTap={onOpen}>
          <span className={styles.title}>
            <bdi>{title}</bdi>
            {onOpen && <OpensIcon aria-hidden />}
          </span>
          {line && <bdi className={styles.line}>{line}</bdi>}
        </KsPressable>
        {parts.trailing}
      </div>
      {parts.children}
      {(status || buttons) && (
        <div className={styles.foot}>
          {status}
          <div className={styles.buttons}>{buttons}</div>
        </div>
      )}
    </KsCard>
  </article>
);
