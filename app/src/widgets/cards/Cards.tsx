import type { ReactNode } from "react";
import { KsAppearIn } from "@/config/themes";
import styles from "./Cards.module.css";

/** Cards one below the other, and side by side where there is room. */
export const Cards = ({ children }: { children: ReactNode }) => (
  <div className={styles.cards}>{children}</div>
);

/** A card for each item; they come in one after the other. */
export const CardGrid = <Item extends { readonly id: string | number }>(props: {
  items: readonly Item[];
  children: (item: Item) => ReactNode;
}) => (
  <Cards>
    {props.items.map((item, index) => (
      <KsAppearIn key={item.id} index={index}>
        {props.children(item)}
      </KsAppearIn>
    ))}
  </Cards>
);
