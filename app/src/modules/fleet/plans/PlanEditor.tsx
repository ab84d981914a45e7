// oxlint-disable react/no-array-index-key -- A point has nothing but its place in the line.
import type { JsonObject } from "@kestrin/client";
import { useMemo, useState, type ReactNode } from "react";
import ClearIcon from "~icons/material-symbols/delete-outline-rounded";
import UndoIcon from "~icons/material-symbols/undo-rounded";
import { KsButton, KsFormProblem, KsTextField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { path } from "@/utils/requests";
import { saveOver } from "@/widgets/form/saveOver";
import { useSavePage } from "@/widgets/form/useSavePage";
import { MapMarker, type LatLng, type MapShape } from "@/widgets/map/MapView";
import type { Drawing } from "../data/FleetMeta";
import { fleetKeys } from "../data/FleetRepository";
import { MapEditor, PanelButtons, SaveAction, sightOf } from "../office/MapEditor";
import { Place } from "../office/parts";
import { plansKey, type PlanKind } from "./planKinds";
import styles from "../office/MapEditor.module.css";

interface Props {
  kind: PlanKind<Drawing>;
  plan: Drawing | undefined;
  title: string;
  nameLabel: string;
  hint: (points: number) => string;
  shapeOf: (points: readonly LatLng[]) => MapShape;
  /** What this kind sends beside its name and points. */
  more: JsonObject;
  /** The field for that. */
  children: ReactNode;
}

/** Too many numbers hide the line and each other: a long one has them at its ends and at every tenth point. */
const isNumbered = (index: number, count: number) =>
  count <= 20 || index === 0 || index === count - 1 || index % 10 === 9;

export const PlanEditor = ({ kind, plan, title, nameLabel, hint, shapeOf, more, children }: Props) => {
  const { backend } = useServices();
  const [name, setName] = useState(plan?.name ?? "");
  const [points, setPoints] = useState(plan?.points ?? []);
  const shapes = useMemo(() => [{ ...shapeOf(points), color: kind.color }], [shapeOf, points, kind]);
  const edited = { name: name.trim(), points, ...more };
  const { saving, problem, save } = useSavePage(S.wtSaveFailed, {
    list: kind.list,
    reloads: [plansKey(kind), fleetKeys.meta],
    adds: plan ? undefined : edited,
  });

  const store = () => {
    const create = (body: JsonObject) => backend.post(`/api/fleet/${kind.name}`, body);
    if (!plan) return create(edited);
    const bodyOf = (stored: Drawing): JsonObject =>
      Object.fromEntries(Object.entries(stored).filter(([key]) => key in edited));
    return saveOver<JsonObject, unknown>({
      before: bodyOf(plan),
      edited,
      read: async () => (await kind.fetch(backend)).filter(({ id }) => id === plan.id).map(bodyOf)[0],
      write: (merged) => backend.put(path`/api/fleet/${kind.name}/${plan.id}`, merged),
      saveAsNew: create,
    });
  };
  const canSave = name.trim() !== "" && points.length >= kind.leastPoints;
  const isBlank = points.length === 0;

  return (
    <MapEditor
      label={title}
      action={<SaveAction busy={saving} disabled={!canSave} onClick={() => void save(store)} />}
      // What is drawn during the save would be lost with the page.
      locked={saving}
      hint={hint(points.length)}
      start={sightOf(points)}
      shapes={shapes}
      onTap={(at) => setPoints((drawn) => [...drawn, at])}
      panel={
        <>
          <KsFormProblem text={problem} />
          <KsTextField label={nameLabel} autoComplete="off" value={name} onChange={setName} />
          {children}
          <PanelButtons>
            <KsButton
              look="text"
              icon={UndoIcon}
              disabled={isBlank}
              onClick={() => setPoints(points.slice(0, -1))}
            >
              {S.fxUndo}
            </KsButton>
            <KsButton look="text" danger icon={ClearIcon} disabled={isBlank} onClick={() => setPoints([])}>
              {S.fxClear}
            </KsButton>
          </PanelButtons>
        </>
      }
    >
      {points.map((point, index) =>
        isNumbered(index, points.length) ? (
          <MapMarker key={index} at={point} selected>
            <Place number={index + 1} color={kind.color} />
          </MapMarker>
        ) : (
          <MapMarker key={index} at={point}>
            <span className={styles.point} style={{ background: kind.color }} />
          </MapMarker>
        ),
      )}
    </MapEditor>
  );
};
