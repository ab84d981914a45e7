import styles from "./CodeBlock.module.css";

/** Text as a machine wrote it. Long lines break, so nothing hides beyond the edge. */
export const CodeBlock = ({ text, failure = false }: { text: string; failure?: boolean }) => (
  <pre className={styles.code} data-failure={failure || undefined} dir="ltr">
    {text}
  </pre>
);
