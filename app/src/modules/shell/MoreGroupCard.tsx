/*
 * Draws one group of entries as a card of rows, with the children, if there are any, above them.
 * Titles are functions and are called at each render.
 */
import type { ReactNode } from "react";
import { KsGroup, KsRow } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { navigateTo } from "@/utils/appRouter";
import type { MoreEntry, MoreGroup } from "./moreEntries";
import styles from "./MorePage.module.css";

export const MoreGroupCard = ({ title, color, entries, children }: MoreGroup & { children?: ReactNode }) => {
  const services = useServices();
  // An entry opens in one of two ways: a function gets the services and runs without being waited
  // for, anything else goes to navigateTo.
  const open = (target: MoreEntry["opens"]) => {
    if (typeof target === "function") void target(services);
    else navigateTo(target);
  };
  return (
    <KsGroup title={title()} className={styles.group}>
      {children}
      {entries.map(({ title, icon, opens }) => (
        <KsRow key={title()} icon={icon} tint={color} title={title()} onTap={() => open(opens)} />
      ))}
    </KsGroup>
  );
};
