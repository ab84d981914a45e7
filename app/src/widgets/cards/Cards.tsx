import type { ReactNode } from "react";
import { KsAppearIn } from "@/config/themes";
import { KeptRows } from "../leaving/KeptRoom";
import styles from "./Cards.module.css";

/** Cards one below the other, and side by side where there is room. */
export const Cards = ({ children }: { children: ReactNode }) => (
  <div className={styles.cards}>{children}</div>
);

/** A card for each item; they come in one after the other. */
export const CardGrid = <Item extends { readonly id: string | number }>(props: {
  items: readonly Item[];
  children: (item: Item, index: number) => ReactNode;
}) => (
  <Cards>
    <KeptRows items={props.items}>
      {(item, index) => (
        <KsAppearIn index={index} className={styles.place}>
          {props.children(item, index)}
        </KsAppearIn>
      )}
    </KeptRows>
  </Cards>
);
