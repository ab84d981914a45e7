import type { CSSProperties } from "react";
import styles from "./KsWholeWords.module.css";

/** The signs of Indian vowels stand on their letters, and capitals are wide. */
const lettersOf = (word: string) =>
  word.replaceAll(/\p{M}/gu, "").length + 0.1 * word.replaceAll(/\P{Lu}/gu, "").length;

/** A name in a narrow tile. Its letters shrink until its longest word fits into `--words-width`. */
export const KsWholeWords = ({ text, className = "" }: { text: string; className?: string | undefined }) => {
  const longest = Math.max(1, ...text.split(/\s+/).map(lettersOf));
  return (
    <bdi className={`${styles.words} ${className}`} style={{ "--longest": longest } as CSSProperties}>
      {text}
    </bdi>
  );
};
