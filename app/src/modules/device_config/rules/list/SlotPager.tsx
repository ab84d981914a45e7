/*
 * Steps through the pages of rule slots and tells which slots the current page covers.
 */
import PreviousIcon from "~icons/material-symbols/chevron-left-rounded";
import NextIcon from "~icons/material-symbols/chevron-right-rounded";
import { KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { pageCount, slotsOnPage } from "../RuleApi";
import styles from "./list.module.css";
import type { Rules } from "./useRules";

export function SlotPager({ page, setPage, total }: Pick<Rules, "page" | "setPage" | "total">) {
  const last = pageCount(total) - 1;
  // A single page needs no pager, but on a later page it stays even if the total has shrunk, so
  // that there is a way back.
  if (last <= 0 && page === 0) return null;
  // With 20 slots to a page and 50 in all, page 2 has 40 before it and reads as 41 to 50.
  const before = page * slotsOnPage;
  return (
    <div className={styles.pager}>
      <KsIconButton
        icon={PreviousIcon}
        label={S.a11yPrevious}
        disabled={page === 0}
        onClick={() => setPage(page - 1)}
      />
      <span aria-live="polite">{S.difSlots(before + 1, Math.min(before + slotsOnPage, total), total)}</span>
      <KsIconButton
        icon={NextIcon}
        label={S.next}
        disabled={page >= last}
        onClick={() => setPage(page + 1)}
      />
    </div>
  );
}
