import { KsSelect } from "@/config/themes";
import { S } from "@/generated/S";
import type { LatLng } from "@/widgets/map/geo";
import type { FleetArea } from "../data/FleetMeta";
import { PlanAtAddress } from "./PlanAtAddress";
import { PlanEditor } from "./PlanEditor";
import { areas, triggerLabel } from "./planKinds";

export const AreaEditorPage = () => (
  <PlanAtAddress kind={areas} title={S.fxEditArea}>
    {(area) => <AreaEditor area={area} />}
  </PlanAtAddress>
);

const shapeOf = (polygon: readonly LatLng[]) => ({ polygon, width: 3, fill: 0.18 });

const AreaEditor = ({ area }: { area: FleetArea | undefined }) => (
  <PlanEditor
    kind={areas}
    plan={area}
    title={area ? S.fxEditArea : S.fxNewArea}
    nameLabel={S.fxAreaName}
    hint={S.fxTapVertices}
    shapeOf={shapeOf}
    blank={{ trigger: 2 }}
  >
    {({ draft, change }) => (
      <KsSelect
        label={S.fxAlertOn}
        options={[0, 1, 2].map((value) => ({ value, label: triggerLabel(value) }))}
        placeholder={S.fxEither}
        value={draft.trigger}
        onChange={(trigger) => change({ trigger })}
      />
    )}
  </PlanEditor>
);
