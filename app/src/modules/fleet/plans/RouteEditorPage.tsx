import WidthIcon from "~icons/material-symbols/width-rounded";
import { S } from "@/generated/S";
import { round } from "@/utils/round";
import type { LatLng } from "@/widgets/map/geo";
import type { FleetRoute } from "../data/FleetMeta";
import { Measure } from "../office/MapEditor";
import { PlanAtAddress } from "./PlanAtAddress";
import { PlanEditor } from "./PlanEditor";
import { routes } from "./planKinds";

export const RouteEditorPage = () => (
  <PlanAtAddress kind={routes} title={S.fxEditRoute}>
    {(route) => <RouteEditor route={route} />}
  </PlanAtAddress>
);

const shapeOf = (line: readonly LatLng[]) => ({ line });

const RouteEditor = ({ route }: { route: FleetRoute | undefined }) => (
  <PlanEditor
    kind={routes}
    plan={route}
    title={route ? S.fxEditRoute : S.fxNewRoute}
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
