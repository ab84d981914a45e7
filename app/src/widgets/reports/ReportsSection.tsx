/*
 * Draws a card whose tile shows and hides the report form below it. Just the open state lives
 * here; the range, the requests and the result belong to ReportForm.
 */
import { useState } from "react";
import MoreIcon from "~icons/material-symbols/keyboard-arrow-down-rounded";
import ReportIcon from "~icons/material-symbols/table-chart-outline-rounded";
import { KsCard, KsIconChip, KsListTile } from "@/config/themes";
import { S } from "@/generated/S";
import type { ReportsSectionProps } from "./report";
import { ReportForm } from "./ReportForm";
import styles from "./ReportsSection.module.css";

/** Saved history over any range of days, folded away until somebody wants it. */
export function ReportsSection(props: ReportsSectionProps) {
  const [isOpen, setOpen] = useState(false);
  // The form is hidden, not removed, so folding the card keeps the chosen range and the last
  // result.
  return (
    <KsCard padding={0}>
      <KsListTile
        leading={<KsIconChip icon={ReportIcon} />}
        title={S.repTitle}
        subtitle={S.repSub}
        trailing={<MoreIcon className={styles.arrow} data-open={isOpen || undefined} />}
        onTap={() => setOpen(!isOpen)}
      />
      <div hidden={!isOpen}>
        <ReportForm {...props} />
      </div>
    </KsCard>
  );
}
