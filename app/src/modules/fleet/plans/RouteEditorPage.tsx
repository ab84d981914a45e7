import { useState } from "react";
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

const RouteEditor = ({ route }: { route: FleetRoute | undefined }) => {
  const [corridorM, setCorridorM] = useState(round(route?.corridorM ?? 150));
  return (
    <PlanEditor
      kind={routes}
      plan={route}
      title={route ? S.fxEditRoute : S.fxNewRoute}
      nameLabel={S.fxRouteName}
      hint={S.fxTapWaypoints}
      shapeOf={shapeOf}
      more={{ corridorM }}
    >
      <Measure
        icon={WidthIcon}
        label={S.fxCorridor(corridorM)}
        min={50}
        max={1000}
        step={50}
        value={corridorM}
        onChange={setCorridorM}
      />
    </PlanEditor>
  );
};
