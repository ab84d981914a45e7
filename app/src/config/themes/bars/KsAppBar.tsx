import type { ReactNode } from "react";
import { BackButton } from "./BackButton";
import { BarTitle } from "./BarTitle";
import styles from "./KsAppBar.module.css";
import onBrand from "./onBrand.module.css";
import { useBack } from "./useBack";

interface Props {
  /** A text never wraps; cut short, it has an info button with the whole of it. */
  title: ReactNode;
  subtitle?: ReactNode;
  /** In place of leaving the page. */
  onBack?: (() => void) | undefined;
  /** In place of the back button. */
  leading?: ReactNode;
  /** Icon buttons at the end. */
  actions?: ReactNode;
  /** Under the toolbar: tabs, a search field. */
  bottom?: ReactNode;
}

/** The brand's bar at the top of a page. It draws under the status bar. */
export function KsAppBar({ title, subtitle, onBack, ...parts }: Props) {
  const { leading, actions, bottom } = parts;
  const leave = useBack();
  const back = onBack ?? leave;
  const start = leading ?? (back && <BackButton onBack={back} />);
  return (
    <header className={`${styles.bar} ${onBrand.onBrand}`}>
      <div className={styles.toolbar} data-bare={!start || undefined}>
        {start}
        <div className={styles.texts}>
          {typeof title === "string" ? <BarTitle text={title} /> : title}
          {subtitle && (
            <p className={styles.subtitle} dir="auto">
              {subtitle}
            </p>
          )}
        </div>
        {actions && <div className={onBrand.actions}>{actions}</div>}
      </div>
      {bottom}
    </header>
  );
}
