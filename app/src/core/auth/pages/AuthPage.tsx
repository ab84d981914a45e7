/*
 * Lays out a page of the sign-in as an optional back button over one column: logo, title,
 * subtitle, then whatever the page passes as children.
 */
import type { ReactNode } from "react";
import BackIcon from "~icons/material-symbols/arrow-back-rounded";
import { KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { markPage } from "@/utils/markPage";
import styles from "./AuthPage.module.css";

interface Props {
  title: string;
  /**
   * Drawn inside a paragraph, so it has to be inline content, such as the output element that
   * MailSent passes.
   */
  subtitle?: ReactNode;
  /** Above the title. */
  logo?: ReactNode;
  onBack?: (() => void) | undefined;
  children?: ReactNode;
}

/**
 * Made once for all renders, because React detaches and attaches a ref function again whenever it
 * is a different one.
 */
const behindSignIn = markPage(styles.behindSignIn!);

/** The frame of every page around the sign-in: one column, dark whatever the theme. */
export const AuthPage = ({ title, subtitle, logo, onBack, children }: Props) => (
  <main ref={behindSignIn} data-theme="dark" className={styles.page}>
    {onBack && <KsIconButton icon={BackIcon} label={S.scBack} className={styles.back} onClick={onBack} />}
    <div className={styles.column}>
      {logo && <div className={styles.logo}>{logo}</div>}
      <header className={styles.head}>
        <h1 className={styles.title}>{title}</h1>
        {subtitle && <p className={styles.subtitle}>{subtitle}</p>}
      </header>
      {children}
    </div>
  </main>
);
