import type { CSSProperties } from "react";
import styles from "./CodeBlock.module.css";

/** Machine-written text. A long line wraps with an indent, so that the shape of JSON stays. */
export const CodeBlock = ({ text, failure = false }: { text: string; failure?: boolean }) => (
  <pre className={styles.code} data-failure={failure || undefined} dir="ltr">
    {text.split(/(?<=\n)/).map((line, place) => (
      // oxlint-disable-next-line react/no-array-index-key -- lines have nothing but their place
      <span key={place} style={{ "--hang": `${Math.min(line.search(/[^ ]|$/), 12) + 2}ch` } as CSSProperties}>
        {line}
      </span>
    ))}
  </pre>
);
