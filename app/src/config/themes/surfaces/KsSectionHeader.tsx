/*
 * Shows a section's title as an `h2`, its text direction isolated, with any trailing content after
 * it.
 */
import type { ReactNode } from "react";
import styles from "./KsSectionHeader.module.css";

interface Props {
  title: string;
  trailing?: ReactNode;
}

export const KsSectionHeader = ({ title, trailing }: Props) => (
  <div className={styles.header} data-heading>
    <h2 className={styles.title}>
      <bdi>{title}</bdi>
    </h2>
    {trailing}
  </div>
);
