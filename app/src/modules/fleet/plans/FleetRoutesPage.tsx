/*
 * Lists the stored routes through PlanList, with point count and corridor on each card's line and
 * an add icon that differs from the kind's own.
 */
import AddRoadIcon from "~icons/material-symbols/add-road-rounded";
import { S } from "@/generated/S";
import { routes } from "./planKinds";
import { PlanList } from "./PlanList";

export const FleetRoutesPage = () => (
  <PlanList
    kind={routes}
    title={S.flRoutes}
    countText={S.fxRoutes}
    emptyText={S.fxNoRoutes}
    emptyHint={S.fxNoRoutesBody}
    newLabel={S.fxNewRoute}
    newIcon={AddRoadIcon}
    lineOf={({ pointCount, corridorM }) => S.fxRouteLine(pointCount, corridorM)}
  />
);
