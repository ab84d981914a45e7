import type { ReactNode } from "react";
import { KsCard, KsIconChip, type Icon } from "@/config/themes";
import styles from "./SectionCard.module.css";

interface Props {
  icon: Icon;
  color?: string;
  title: string;
  /** A pill beside the title. */
  trailing?: ReactNode;
  /** What the settings below are for. */
  hint?: string;
  children: ReactNode;
}

/** A part of a page of settings, under an icon and its title. */
export const SectionCard = ({ icon, color, title, trailing, hint, children }: Props) => (
  <section aria-label={title}>
    <KsCard gap={12}>
      <div className={styles.head}>
        <KsIconChip icon={icon} color={color} size={36} />
        <h2>{title}</h2>
        {trailing}
      </div>
      {hint && <p className={styles.hint}>{hint}</p>}
      {children}
    </KsCard>
  </section>
);
