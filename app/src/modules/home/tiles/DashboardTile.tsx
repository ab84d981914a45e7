/*
 * Shows a dashboard with the cover and name that people may have chosen for it, and opens it on a
 * tap. Opening first works out the path and then navigates, with the cover marked busy in between.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { DashboardCover } from "@/modules/dashboard/choices/DashboardCover";
import { DashboardCustomization } from "@/modules/dashboard/choices/DashboardCustomization";
import {
  DashboardCustomizationService,
  useDashboardChoices,
} from "@/modules/dashboard/choices/DashboardCustomizationService";
import type { ListedDashboard } from "@/modules/dashboard/ListedDashboard";
import { dashboardPath } from "@/modules/dashboard/open/dashboardPath";
import { navigateTo } from "@/utils/appRouter";
import { useIsOpen } from "@/utils/useIsOpen";
import { Name, Tile } from "./Tile";
import styles from "./tiles.module.css";

export type HomeDashboard = Pick<ListedDashboard, "id" | "name" | "image">;

export const DashboardTile = ({ dashboard }: { dashboard: HomeDashboard }) => {
  const needs = { ...useServices(), queries: useQueryClient() };
  // Until the choices are loaded an empty set stands in, so the tile starts with the dashboard's
  // own name and may change to the chosen one.
  const choice = DashboardCustomization.of(useDashboardChoices().data ?? {}, dashboard.id);
  const name = choice.name ?? dashboard.name;

  // Finding the path takes a moment, and people may have left by then.
  const isShown = useIsOpen();
  // The stamp isn't awaited, so a slow one doesn't delay the opening. `isShown` is a ref because
  // its value has to be read after the wait, not when the tap came.
  const open = useAction({
    async run() {
      void DashboardCustomizationService.stampOpened(needs, dashboard.id);
      const path = await dashboardPath(needs, dashboard, choice);
      if (isShown.current) navigateTo(path);
    },
    failed: S.dbgLoadOneFailed,
  });

  return (
    <Tile label={name} onTap={() => void open.run()}>
      <div className={styles.cover}>
        <DashboardCover {...{ dashboard, choice }} isBusy={open.isBusy()} />
      </div>
      <Name>{name}</Name>
    </Tile>
  );
};
