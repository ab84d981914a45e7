/*
 * Lists the stored areas through PlanList, where each card's line gives the point count and the
 * label of the trigger.
 */
import { S } from "@/generated/S";
import { areas, triggerLabel } from "./planKinds";
import { PlanList } from "./PlanList";

export const FleetAreasPage = () => (
  <PlanList
    kind={areas}
    title={S.flGeofences}
    countText={S.fxAreas}
    emptyText={S.fxNoAreas}
    emptyHint={S.fxNoAreasBody}
    newLabel={S.fxNewArea}
    newIcon={areas.icon}
    lineOf={({ pointCount, trigger }) => S.fxAreaLine(pointCount, triggerLabel(trigger))}
  />
);
