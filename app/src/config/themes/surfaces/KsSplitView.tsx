import { useEffect, useEffectEvent, type ReactNode } from "react";
import { S } from "@/generated/S";
import { backStack } from "@/utils/backStack";
import { DetailPane } from "../bars/useBack";
import { useSplitView } from "../layout";
import styles from "./KsSplitView.module.css";

interface Props {
  /** The list, as a whole page with its header. */
  children: ReactNode;
  /** The page of what is chosen, keyed by its id. */
  detail: ReactNode;
  /** Until something is chosen: a KsEmptyState. Without it the list has the whole width, as there is nothing to choose. */
  hint: ReactNode;
  /** Nothing is chosen any more. */
  onLeave: () => void;
}

/**
 * A list with its detail beside it, each scrolling by itself. Where there is no room only the list shows:
 * `useSplitView` tells whether a tap chooses or opens a page. What was open when a tablet is turned stays open.
 */
export const KsSplitView = ({ children, detail, hint, onLeave }: Props) => {
  const isSplit = useSplitView();
  if (!isSplit && !detail) return children;
  return (
    <div className={styles.split}>
      {isSplit && (
        <div key="list" className={styles.pane}>
          <div className={styles.scroller}>{children}</div>
        </div>
      )}
      {(detail || hint) && (
        <section key="detail" className={styles.pane} aria-label={S.details}>
          <div className={styles.scroller}>
            <DetailPane value={{ leave: isSplit ? undefined : onLeave }}>{detail || hint}</DetailPane>
          </div>
          {!isSplit && <BackKey onBack={onLeave} />}
        </section>
      )}
    </div>
  );
};

const BackKey = ({ onBack }: { onBack: () => void }) => {
  const leave = useEffectEvent(onBack);
  useEffect(() => backStack.onBack(() => leave()), []);
  return null;
};
