/*
 * Edits a route as a line through PlanEditor and adds a control for its corridor, from 50 to 1000
 * in steps of 50, with 150 for a new route.
 */
import WidthIcon from "~icons/material-symbols/width-rounded";
import { S } from "@/generated/S";
import { round } from "@/utils/round";
import type { LatLng } from "@/widgets/map/geo";
import { Measure } from "../office/MapEditor";
import { PlanEditor } from "./PlanEditor";
import { routes } from "./planKinds";

/**
 * Outside the component for a stable identity, as the editor memoizes the map's shapes on it.
 */
const shapeOf = (line: readonly LatLng[]) => ({ line });

export const RouteEditorPage = () => (
  <PlanEditor
    kind={routes}
    title={S.fxEditRoute}
    newTitle={S.fxNewRoute}
    nameLabel={S.fxRouteName}
    hint={S.fxTapWaypoints}
    shapeOf={shapeOf}
    blank={{ corridorM: 150 }}
  >
    {({ draft: { corridorM = 150 }, change }) => (
      <Measure
        icon={WidthIcon}
        label={S.fxCorridor(round(corridorM))}
        min={50}
        max={1000}
        step={50}
        value={round(corridorM)}
        onChange={(metres) => change({ corridorM: metres })}
      />
    )}
  </PlanEditor>
);
