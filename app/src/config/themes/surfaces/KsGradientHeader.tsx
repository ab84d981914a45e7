import type { CSSProperties, ReactNode } from "react";
import { BackButton } from "../bars/BackButton";
import { useBack } from "../bars/useBack";
import styles from "./KsGradientHeader.module.css";

interface Props {
  title: string;
  subtitle?: string | undefined;
  trailing?: ReactNode;
  /** A CSS gradient; `glow` is its first colour. */
  gradient?: string | undefined;
  glow?: string | undefined;
  showBack?: boolean;
  /** In place of leaving the page. */
  onBack?: (() => void) | undefined;
}

/** The top of a page, under the phone's status bar: compact with a way back, tall on a first page. */
export const KsGradientHeader = ({
  title,
  subtitle,
  trailing,
  gradient,
  glow,
  showBack = true,
  onBack,
}: Props) => {
  const leave = useBack();
  const back = showBack ? (onBack ?? leave) : undefined;
  return (
    <header
      className={styles.header}
      data-compact={back ? true : undefined}
      style={{ "--gradient": gradient, "--glow": glow } as CSSProperties}
    >
      {back && <BackButton onBack={back} />}
      <div className={styles.text}>
        <h1 className={styles.title}>{title}</h1>
        {subtitle && <p className={styles.subtitle}>{subtitle}</p>}
      </div>
      {trailing}
    </header>
  );
};
