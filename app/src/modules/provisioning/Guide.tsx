import type { CSSProperties, ReactNode } from "react";
import { type Icon, Ks } from "@/config/themes";
import styles from "./Guide.module.css";

interface Props {
  icon: Icon;
  /** `busy` sends rings out, as a radio does. */
  mood?: "calm" | "busy" | "good" | "trouble";
  title?: string | undefined;
  text?: string | undefined;
  /** What to look at or do next, one under another. */
  children?: ReactNode;
}

const { accent, success, warning } = Ks.palette;
const colors = { calm: accent, busy: accent, good: success, trouble: warning };

/** One moment of a set-up: a picture, a few words, and what comes next. */
export const Guide = ({ icon: Icon, mood = "calm", title, text, children }: Props) => (
  <section className={styles.guide} data-mood={mood}>
    <div
      className={styles.picture}
      style={{ "--color": colors[mood], color: Ks.ink(colors[mood]) } as CSSProperties}
    >
      <Icon />
    </div>
    <div className={styles.words} aria-live="polite">
      {title && <h2 className={styles.title}>{title}</h2>}
      {text && <p className={styles.text}>{text}</p>}
    </div>
    {children}
  </section>
);
