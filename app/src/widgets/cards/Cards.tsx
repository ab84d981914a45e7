import type { ReactNode } from "react";
import { KsAppearIn } from "@/config/themes";
import { idOf } from "../idOf";
import { KeptRoom } from "../leaving/KeptRoom";
import { useKeptRoom } from "../leaving/useKeptRoom";
import styles from "./Cards.module.css";

/** Cards one below the other, and side by side where there is room. */
export const Cards = ({ children }: { children: ReactNode }) => (
  <div className={styles.cards}>{children}</div>
);

/** A card for each item; they come in one after the other. */
export const CardGrid = <Item extends { readonly id: string | number }>(props: {
  items: readonly Item[];
  children: (item: Item) => ReactNode;
}) => {
  const { items, isGone, noteTap } = useKeptRoom(props.items, idOf);
  return (
    <Cards>
      {items.map((item, index) => (
        <KsAppearIn key={item.id} index={index}>
          <KeptRoom gone={isGone(item)} onTap={() => noteTap(item)}>
            {props.children(item)}
          </KeptRoom>
        </KsAppearIn>
      ))}
    </Cards>
  );
};
