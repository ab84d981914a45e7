/*
 * Hands a tile's name to `KsWholeWords`, with a default for undefined.
 */
import { KsWholeWords } from "@/config/themes";
import styles from "./TileName.module.css";

export const TileName = ({ text = "" }: { text: string | undefined }) => (
  <KsWholeWords text={text} className={styles.name} />
);
