import type { ReactNode } from "react";
import { KsLine } from "@/config/themes";
import styles from "./Columns.module.css";

/** Two `Column`s of a `wide` page: side by side if there is room, or else one below the other. */
export const Columns = ({ children }: { children: ReactNode }) => (
  <KsLine gap="12px 20px" wrap align="start">
    {children}
  </KsLine>
);

/** The `main` one is half as wide again as the other. */
export const Column = ({ children, main = false }: { children: ReactNode; main?: boolean }) => (
  <div className={styles.column} data-main={main || undefined}>
    {children}
  </div>
);
