import type { ReactNode } from "react";
import { KsButton, KsIconChip, KsSheet, modalOf, type Icon, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./parts.module.css";

interface Props {
  layer: LayerHandle;
  icon: Icon;
  title: string;
  subtitle: string;
  children: ReactNode;
}

/** The frame of a settings sheet. It has no save button, because every change goes into the working copy at once. */
export const SettingsSheet = ({ layer, icon, title, subtitle, children }: Props) => (
  <KsSheet
    {...modalOf(layer)}
    tall
    title={
      <span className={styles.head}>
        <KsIconChip icon={icon} size={42} />
        <span>
          <bdi>{title}</bdi> <bdi className={styles.subtitle}>{subtitle}</bdi>
        </span>
      </span>
    }
    trailing={
      <KsButton look="text" onClick={() => layer.close()}>
        {S.done}
      </KsButton>
    }
  >
    <div className={styles.sections}>{children}</div>
  </KsSheet>
);

export const Section = ({ title, children }: { title?: string | undefined; children: ReactNode }) => (
  <section className={styles.section}>
    {title && <h3 className={styles.heading}>{title}</h3>}
    {children}
  </section>
);

export const Hint = ({ children }: { children: ReactNode }) => <p className={styles.hint}>{children}</p>;

/** In place of the entries of a list. */
export const Nothing = ({ children }: { children: ReactNode }) => (
  <output className={styles.nothing}>{children}</output>
);
