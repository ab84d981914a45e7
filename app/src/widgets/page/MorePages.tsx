import { useEffect, useEffectEvent, useState, type ReactNode } from "react";
import { KsSpinner } from "@/config/themes";
import type { More } from "@/core/data/usePages";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { useOnScreen } from "../useOnScreen";
import styles from "./KsPage.module.css";
import { LoadFailed } from "./LoadFailed";

/** Goes under a list that loads page by page. It loads more whenever it is near the screen, until a page fails. */
export const MorePages = ({ pages, failedTitle }: { pages: More; failedTitle?: string }) => {
  const { hasMore, isLoadingMore, moreError, loadMore, pagesRead } = pages;
  if (moreError !== undefined) {
    const message = whyNotDone(moreError);
    return <LoadFailed small title={failedTitle} message={message} onRetry={loadMore} />;
  }
  // Created again after each load, because the end of the list may not have moved.
  return (
    hasMore && (
      <End key={`${pagesRead} ${isLoadingMore}`} onNear={loadMore}>
        {isLoadingMore && <KsSpinner label={S.ksLoading} />}
      </End>
    )
  );
};

const End = ({ onNear, children }: { onNear: () => void; children: ReactNode }) => {
  const [mark, setMark] = useState<Element | null>(null);
  const isNear = useOnScreen(mark, 400);
  const near = useEffectEvent(onNear);
  useEffect(() => {
    if (isNear) near();
  }, [isNear]);
  return (
    <div ref={setMark} className={styles.more}>
      {children}
    </div>
  );
};
