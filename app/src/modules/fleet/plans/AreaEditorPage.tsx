/*
 * Edits an area as a polygon through PlanEditor and adds a select for the alert trigger, which
 * starts at 2 for a new area.
 */
import { KsSelect } from "@/config/themes";
import { S } from "@/generated/S";
import type { LatLng } from "@/widgets/map/geo";
import { PlanEditor } from "./PlanEditor";
import { areas, triggerLabel } from "./planKinds";

/**
 * Defined outside the component so that its identity stays the same: the editor memoizes the map's
 * shapes on it.
 */
const shapeOf = (polygon: readonly LatLng[]) => ({ polygon, width: 3, fill: 0.18 });

export const AreaEditorPage = () => (
  <PlanEditor
    kind={areas}
    title={S.fxEditArea}
    newTitle={S.fxNewArea}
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
