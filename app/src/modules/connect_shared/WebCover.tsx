import { KsSpinner } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./WebCover.module.css";

/** @public Covers an embedded page until that has rendered; `single` is one block, for a tile. */
export const WebCover = ({ single = false }: { single?: boolean }) => (
  <output className={styles.cover} data-single={single || undefined} aria-label={S.alTileLoading}>
    {!single && <KsSpinner size={32} />}
  </output>
);
