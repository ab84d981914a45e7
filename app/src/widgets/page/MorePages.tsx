import { useEffect, useEffectEvent, useRef, type ReactNode } from "react";
import { KsSpinner } from "@/config/themes";
import type { More } from "@/core/data/usePages";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import styles from "./KsPage.module.css";
import { LoadFailed } from "./LoadFailed";

/** Stands under a list that comes in pages. It reads on whenever it is near the screen, until a page fails. */
export const MorePages = ({ pages, failedTitle }: { pages: More; failedTitle?: string }) => {
  const { hasMore, isLoadingMore, moreError, loadMore, pagesRead } = pages;
  if (moreError !== undefined) {
    const message = whyNotDone(moreError);
    return <LoadFailed small title={failedTitle} message={message} onRetry={loadMore} />;
  }
  // Anew after each load: a reload, or a page whose entries fold, can leave the end where it was.
  return (
    hasMore && (
      <End key={`${pagesRead} ${isLoadingMore}`} onNear={loadMore}>
        {isLoadingMore && <KsSpinner label={S.ksLoading} />}
      </End>
    )
  );
};

const End = ({ onNear, children }: { onNear: () => void; children: ReactNode }) => {
  const mark = useRef<HTMLDivElement>(null);
  const near = useEffectEvent(onNear);
  useEffect(() => {
    const look = (changes: IntersectionObserverEntry[]) => changes.at(-1)?.isIntersecting && near();
    const watcher = new IntersectionObserver(look, { rootMargin: "400px" });
    watcher.observe(mark.current!);
    return () => watcher.disconnect();
  }, []);
  return (
    <div ref={mark} className={styles.more}>
      {children}
    </div>
  );
};
