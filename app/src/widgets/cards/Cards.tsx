import { useState, type ReactNode } from "react";
import { KsAppearIn } from "@/config/themes";
import { EndlessList } from "../EndlessList";
import { useSize } from "../useSize";
import styles from "./Cards.module.css";

/** Cards one below the other, and side by side where there is room. */
export const Cards = ({ children }: { children: ReactNode }) => (
  <div className={styles.cards}>{children}</div>
);

interface Props<Item> {
  items: readonly Item[];
  children: (item: Item, index: number) => ReactNode;
}

interface LongProps<Item> extends Props<Item> {
  /** Of a column, in rem. */
  narrowest?: () => number;
  /** See `EndlessList`. */
  place?: string;
}

/** Up to so many cards are all rendered; of more, only those in view. */
const most = 60;

/** A card for each item; they come in one after the other. */
export const CardGrid = <Item extends { readonly id: string | number }>(props: Props<Item>) => {
  // Stays set, because removing a card must not lay out all of them again.
  const [isLong, setLong] = useState(false);
  if (!isLong && props.items.length > most) setLong(true);
  if (isLong) return <LongCardGrid {...props} />;
  return (
    <Cards>
      {props.items.map((item, index) => (
        <KsAppearIn key={item.id} index={index} className={styles.place}>
          {props.children(item, index)}
        </KsAppearIn>
      ))}
    </Cards>
  );
};

const gap = 12;
/** As in the style sheet. */
const usual = () => 21;

export const LongCardGrid = <Item extends { readonly id: string | number }>({
  items,
  children,
  narrowest = usual,
  place = `${items[0]?.id}`,
}: LongProps<Item>) => {
  const [room, { width }] = useSize({ width: 0, height: 0 });
  const rem = Number.parseFloat(getComputedStyle(document.documentElement).fontSize);
  const columns = Math.max(1, Math.floor((width + gap) / (narrowest() * rem + gap)));
  return (
    <div ref={room}>
      {width > 0 && (
        <EndlessList items={items} columns={columns} gap={gap} place={place}>
          {(item, index) => <div className={styles.place}>{children(item, index)}</div>}
        </EndlessList>
      )}
    </div>
  );
};
