import type { CSSProperties, ReactNode } from "react";
import { BackButton } from "../bars/BackButton";
import onBrand from "../bars/onBrand.module.css";
import { useBack } from "../bars/useBack";
import styles from "./KsGradientHeader.module.css";
import { KsParts } from "./KsParts";

interface Props {
  title: string;
  /** An empty text reserves the line for a text that comes later. */
  subtitle?: string | undefined;
  /** Icon buttons. */
  trailing?: ReactNode;
  /** Under the title: tabs. */
  bottom?: ReactNode;
  /** A CSS gradient; `glow` is its first colour. */
  gradient?: string | undefined;
  glow?: string | undefined;
  showBack?: boolean;
  /** Called instead of leaving the page. */
  onBack?: (() => void) | undefined;
}

/** The top of a page, under the phone's status bar: compact with a way back, tall on a first page. */
export const KsGradientHeader = ({
  title,
  subtitle,
  trailing,
  bottom,
  gradient,
  glow,
  showBack = true,
  onBack,
}: Props) => {
  const leave = useBack();
  const back = showBack ? (onBack ?? leave) : undefined;
  return (
    <header
      className={`${styles.header} ${onBrand.onBrand}`}
      data-compact={back ? true : undefined}
      style={{ "--gradient": gradient, "--glow": glow } as CSSProperties}
    >
      <div className={styles.row}>
        {back && <BackButton onBack={back} />}
        <div className={styles.text}>
          <h1 className={styles.title} dir="auto">
            {title}
          </h1>
          {subtitle !== undefined && (
            <p className={styles.subtitle} dir="auto">
              <KsParts text={subtitle} />
            </p>
          )}
        </div>
        {trailing && <div className={onBrand.actions}>{trailing}</div>}
      </div>
      {bottom}
    </header>
  );
};
