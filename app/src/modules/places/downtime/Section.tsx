/*
 * Draws a titled part of the page and labels it by its own heading, with a generated id so that
 * several on one page do not clash.
 */
import { useId, type ReactNode } from "react";
import styles from "./downtime.module.css";

interface Props {
  title: string;
  hint?: string | false;
  className?: string | undefined;
  children: ReactNode;
}

export const Section = ({ title, hint, className, children }: Props) => {
  const id = useId();
  return (
    <section aria-labelledby={id} className={className}>
      <div className={styles.heading}>
        <h2 id={id}>{title}</h2>
        {hint && <p className={styles.small}>{hint}</p>}
      </div>
      {children}
    </section>
  );
};
