/*
 * Gives the steps of the update one common frame: a titled section with a card around the content.
 */
import type { ReactNode } from "react";
import { KsCard, KsSectionHeader } from "@/config/themes";
import styles from "./cards.module.css";

export const StepCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <section>
    <KsSectionHeader title={title} />
    <KsCard>
      <div className={styles.lines}>{children}</div>
    </KsCard>
  </section>
);
