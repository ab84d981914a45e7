import { useRef, type ReactNode } from "react";
import { KsSpinner } from "@/config/themes";
import styles from "./PullToRefresh.module.css";
import { usePull } from "./usePull";

interface Props {
  children: ReactNode;
  /** The mark turns until this is done, whether it went well or not. */
  onRefresh: () => Promise<unknown>;
}

/** Content that is loaded again when people pull it down past its top. Place it inside the element that scrolls. */
export const PullToRefresh = ({ children, onRefresh }: Props) => {
  const area = useRef<HTMLDivElement>(null);
  const mark = useRef<HTMLDivElement>(null);
  const refreshing = usePull(area, mark, onRefresh);
  return (
    <div ref={area} className={styles.area}>
      <div className={styles.rail}>
        <div ref={mark} className={styles.mark} data-turning={refreshing || undefined}>
          {refreshing ? (
            <KsSpinner size={24} />
          ) : (
            <svg viewBox="0 0 48 48" className={styles.arc} aria-hidden>
              <circle cx="24" cy="24" r="20" />
            </svg>
          )}
        </div>
      </div>
      {children}
    </div>
  );
};
