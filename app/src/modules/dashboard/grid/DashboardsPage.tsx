/*
 * Puts together the dashboards screen from three loads: the cards, the stored choices behind them,
 * and the quick scenes. KsPage gets the cards as its main load, with a skeleton, an empty state
 * and the grid to draw; the other two report their failures in the area on top. The search text is
 * kept here because the field sits in that area while the filtering happens in the grid.
 */
import { lazy, Suspense, useState } from "react";
import { useStore } from "zustand";
import AddIcon from "~icons/material-symbols/add-rounded";
import DashboardsIcon from "~icons/material-symbols/space-dashboard-outline-rounded";
import WidgetsIcon from "~icons/material-symbols/widgets-outline-rounded";
import { KsEmptyState, KsIconButton, KsSearchField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { useQuickScenes } from "@/modules/scenes/useQuickScenes";
import { navigateTo } from "@/utils/appRouter";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { KsPage } from "@/widgets/page/KsPage";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { mayCreateDashboards } from "../dashboardRights";
import { GridSkeleton, KestrinDashboardsGrid } from "./KestrinDashboardsGrid";
import { QuickScenes } from "./QuickScenes";
import { useGrid } from "./useGrid";

// Loaded on demand: few people see it, and the grid is the first screen.
const FirstSteps = lazy(async () => ({ default: (await import("./FirstSteps")).FirstSteps }));

const why = (error: unknown) => whyNotDone(error, S.cmSomethingWrong, { unanswered: S.dbgCheckConnection });

/** @public Every dashboard of this person, under the scenes that they run with one tap. */
export const DashboardsPage = () => {
  const grid = useGrid();
  const { cards, choices } = grid;
  // Loaded here and not in the strip, so that a refresh can reload scenes and cards together.
  const scenes = useQuickScenes();
  const [search, setSearch] = useState("");
  // useWidgetHome is a constant declared further down; that works because this body runs only
  // after the whole module has been evaluated.
  const toWidgets = useWidgetHome();
  // Undefined without the right, which removes the add button and leaves the empty state without
  // an action.
  const create = mayCreateDashboards(useViewer()) ? grid.create : undefined;
  // Undefined until there is data. The subtitle is blank for that and for 0 alike.
  const count = cards.data?.length;
  // If the dashboards have failed too, the page shows only that.
  const tellsFailures = count !== undefined && cards.error === undefined;

  return (
    <KsPage
      title={S.dashboards(2)}
      subtitle={count ? `${S.dbgCount(count)} · ${S.dbgLongPress}` : ""}
      actions={
        <>
          {toWidgets && <KsIconButton icon={WidgetsIcon} label={S.dbgWidgetHome} onClick={toWidgets} />}
          {create && <KsIconButton icon={AddIcon} label={S.dbgNew} onClick={create} />}
        </>
      }
      wide
      top={
        <>
          <KsSearchField instant placeholder={S.dbgSearch} onSearch={setSearch} />
          {!search && <QuickScenes load={scenes} tellsFailure={tellsFailures} />}
          {tellsFailures && choices.error !== undefined && (
            <LoadFailed
              small
              title={S.dshChoicesFailed}
              message={why(choices.error)}
              onRetry={choices.reload}
            />
          )}
        </>
      }
      load={cards}
      onRefresh={() => Promise.all([cards.reload(), scenes.reload()])}
      skeleton={<GridSkeleton />}
      failedTitle={S.dbgLoadFailed}
      why={why}
      empty={
        <KsEmptyState
          icon={DashboardsIcon}
          title={S.dbgNone}
          message={S.dbgNoneBody}
          actionLabel={S.dbgNew}
          onAction={create}
          extra={
            <Suspense>
              <FirstSteps onWidgets={toWidgets} />
            </Suspense>
          }
        />
      }
    >
      {(all) => <KestrinDashboardsGrid cards={all} search={search} grid={grid} />}
    </KsPage>
  );
};

/** Makes the widgets this person's Home, where they aren't yet. */
const useWidgetHome = () => {
  const { kiosk } = useServices();
  const config = useStore(kiosk.config);
  // Callers take undefined to mean that there is nothing to offer, and hide their button.
  if (config.controlPanelHome) return undefined;
  return () => {
    // The rest of the configuration is passed along unchanged. Navigation doesn't wait for the
    // update, and it replaces the history entry, so going back doesn't return to this page.
    void kiosk.update({ ...config, controlPanelHome: true });
    navigateTo("/home", { replace: true });
  };
};
