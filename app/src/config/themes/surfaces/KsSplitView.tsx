import type { ReactNode } from "react";
import { S } from "@/generated/S";
import { InDetailPane } from "../bars/useBack";
import { useSplitView } from "../layout";
import styles from "./KsSplitView.module.css";

interface Props {
  /** The list, as a whole page with its header. */
  children: ReactNode;
  /**
   * The page of what is chosen, keyed by its id; or a KsEmptyState that asks to choose. Null where there is nothing
   * to choose: the list then has the whole width.
   */
  detail: ReactNode;
}

/**
 * A list with its detail beside it, each scrolling by itself. Where there is no room only the list shows:
 * `useSplitView` tells whether a tap chooses or opens a page.
 */
export const KsSplitView = ({ children, detail }: Props) =>
  useSplitView() ? (
    <div className={styles.split}>
      <div className={styles.pane}>
        <div className={styles.scroller}>{children}</div>
      </div>
      <section className={styles.pane} aria-label={S.details} hidden={detail === null}>
        <div className={styles.scroller}>
          <InDetailPane value>{detail}</InDetailPane>
        </div>
      </section>
    </div>
  ) : (
    children
  );
