import type { ReactNode } from "react";
import { AppEased } from "../kit/AppEased";
import styles from "./AppLiquid.module.css";

/** Fills its tile with water up to a level. The words are drawn twice: under the surface they change colour. */
export const AppLiquid = ({ level, children }: { level: number; children: ReactNode }) => (
  <AppEased value={level} duration={1300} className={styles.tank}>
    <span className={styles.words}>{children}</span>
    <span className={styles.behind} />
    <span className={styles.water} aria-hidden>
      <span className={styles.words}>{children}</span>
    </span>
  </AppEased>
);
