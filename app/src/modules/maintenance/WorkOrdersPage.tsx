/*
 * Splits the loaded work orders by status and shows the unfinished ones as cards, with the
 * finished ones behind a button that unfolds them. The split is made anew on each render, so an
 * order changes groups as soon as a reload brings its new status.
 */
import { useState } from "react";
import OrdersIcon from "~icons/material-symbols/build-circle-outline-rounded";
import DoneIcon from "~icons/material-symbols/check-circle-outline-rounded";
import FoldIcon from "~icons/material-symbols/expand-more-rounded";
import { KsEmptyState, KsFab } from "@/config/themes";
import { S } from "@/generated/S";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import type { WorkOrder } from "./MaintenanceApi";
import { OrderCard } from "./OrderCard";
import { showOrderSheet } from "./OrderSheet";
import { useMaintenance } from "./useMaintenance";
import styles from "./WorkOrdersPage.module.css";

const cards = (orders: readonly WorkOrder[]) => (
  <CardGrid items={orders}>{(order) => <OrderCard order={order} />}</CardGrid>
);

/** The open work orders, and below them the finished ones, collapsed. */
export const WorkOrdersPage = () => {
  const load = useMaintenance();
  // Kept in the component only, so the finished orders are folded again whenever the page is
  // mounted anew.
  const [showsDone, setShowsDone] = useState(false);
  const orders = load.data?.orders;
  // An order of any other status lands in neither group, and so is neither shown nor counted.
  const open = orders?.filter(({ status }) => status === "open" || status === "in_progress") ?? [];
  const done = orders?.filter(({ status }) => status === "done") ?? [];

  // The groups are joined again as the page's data, so it is empty only if both are: with none
  // open and two done, the line for no open orders appears above the button with the 2. Until the
  // orders are loaded the data stays undefined rather than an empty list.
  return (
    <KsPage
      wide
      title={S.worTitle}
      top={<NeedsControl />}
      subtitle={() => S.worCounts(open.length, done.length)}
      load={{ ...load, data: orders && [...open, ...done] }}
      failedTitle={S.worUnreachable}
      empty={<KsEmptyState icon={OrdersIcon} title={S.worNone} message={S.worNoneBody} />}
      fab={<KsFab label={S.worNew} onTap={() => void showOrderSheet()} />}
    >
      {() => (
        <>
          {open.length > 0 ? cards(open) : <p className={styles.none}>{S.worNoneOpen}</p>}
          {done.length > 0 && (
            <button
              type="button"
              className={styles.fold}
              aria-expanded={showsDone}
              onClick={() => setShowsDone(!showsDone)}
            >
              <DoneIcon />
              <span>{`${S.done} · ${done.length}`}</span>
              <FoldIcon />
            </button>
          )}
          {showsDone && cards(done)}
        </>
      )}
    </KsPage>
  );
};
