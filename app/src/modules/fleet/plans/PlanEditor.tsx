// oxlint-disable react/no-array-index-key -- A point has nothing but its place in the line.
import { useQueryClient } from "@tanstack/react-query";
import { useMemo, useState, type ReactNode } from "react";
import { useParams } from "react-router";
import ClearIcon from "~icons/material-symbols/delete-outline-rounded";
import UndoIcon from "~icons/material-symbols/undo-rounded";
import { KsAppBar, KsButton, KsFormProblem, KsLine, KsTextField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { showSaved } from "@/core/data/showSaved";
import { S } from "@/generated/S";
import { path } from "@/utils/requests";
import { failureOf } from "@/utils/services/failure/failureOf";
import { entryOf } from "@/widgets/form/entryOf";
import { mergeBy } from "@/utils/mergeEdits";
import { useForm, type Form } from "@/widgets/form/useForm";
import { MapMarker, type LatLng, type MapShape } from "@/widgets/map/MapView";
import { Gone } from "@/widgets/page/Gone";
import { PageBody } from "@/widgets/page/KsPage";
import { useLeave } from "@/widgets/page/useLeave";
import type { Drawing } from "../data/FleetMeta";
import { fleetKeys } from "../data/FleetRepository";
import { MapEditor, SaveAction, sightOf } from "../office/MapEditor";
import { Place } from "../office/parts";
import { plansKey, type PlanKind } from "./planKinds";
import styles from "../office/MapEditor.module.css";

/** Sent as it is: an area has a `trigger`, a route a `corridorM`. */
export interface PlanDraft {
  /**
   * Held as typed, with any outer spaces; they are trimmed for sending.
   */
  readonly name: string;
  /**
   * In the order of drawing, as each tap adds its point at the end.
   */
  readonly points: readonly LatLng[];
  /**
   * Optional like `corridorM`, because a draft holds just one of the two. The kind's `blank`
   * decides which.
   */
  readonly trigger?: number;
  readonly corridorM?: number;
}

/**
 * What differs in words and shape between the kinds. PlanEditor hands it on to OnMap and replaces
 * only the title, when the plan is new.
 */
interface Look {
  title: string;
  nameLabel: string;
  hint: (points: number) => string;
  /**
   * Needs a stable identity between renders, or the memoized shapes in OnMap are built anew each
   * time.
   */
  shapeOf: (points: readonly LatLng[]) => MapShape;
  /** The field for what only this kind has. */
  children: (form: Pick<Form<PlanDraft>, "change"> & { draft: PlanDraft }) => ReactNode;
}

interface Props extends Look {
  kind: PlanKind<Drawing>;
  /**
   * Takes the place of `title` while the address has no id.
   */
  newTitle: string;
  /** The kind's own fields, without a name and points. */
  blank: Partial<PlanDraft>;
}

/** Too many numbers hide the line and each other: a long one has them at its ends and at every tenth point. */
const isNumbered = (index: number, count: number) =>
  count <= 20 || index === 0 || index === count - 1 || index % 10 === 9;

const ifGone = (error: unknown) => failureOf(error).kind === "gone" && <Gone />;

/** Creates an area or a route, or edits the one in the address. */
export const PlanEditor = ({ kind, newTitle, blank: own, ...look }: Props) => {
  const { id } = useParams();
  const { backend } = useServices();
  // Serves twice: as the draft of a new plan, and as the list of keys that a stored plan may bring
  // into a draft. A field of the kind that is missing from `own` would therefore be neither edited
  // nor sent.
  const blank: PlanDraft = { name: "", points: [], ...own };
  // Drops what the backend keeps besides the draft. With `{ trigger: 2 }` as the kind's own
  // fields, a stored `{ id, name, points, pointCount, trigger }` becomes `{ name, points, trigger
  // }`.
  const draftOf = (stored: Drawing) =>
    Object.fromEntries(Object.entries(stored).filter(([key]) => key in blank)) as unknown as PlanDraft;
  const queries = useQueryClient();
  // Looked up once, at the first render, so a later refresh of the cached list doesn't change what
  // the form was told is known. It is undefined if the list was never loaded or lacks the id.
  const [listed] = useState(() =>
    queries.getQueryData<readonly Drawing[]>(plansKey(kind))?.find((one) => one.id === id),
  );
  const form = useForm<PlanDraft>({
    about: ["fleet", kind.name, id ?? "new"],
    // Points merge as a whole: half of one line joined to half of another would be neither.
    merge: mergeBy({ whole: ["points"] }),
    reloads: [plansKey(kind), fleetKeys.meta],
    known: id === undefined ? blank : listed && draftOf(listed),
    ...entryOf({
      id,
      list: () => kind.fetch(backend),
      draftOf,
      // Creates with a post and edits with a put. The trimmed name goes into both the request and
      // the entry for the cached list, so that the two agree.
      async save(id, draft) {
        const body = { ...draft, name: draft.name.trim() };
        const reply = await (id === undefined
          ? backend.post(`/api/fleet/${kind.name}`, body)
          : backend.put(path`/api/fleet/${kind.name}/${id}`, body));
        // The cards of the list show `pointCount`, which a draft doesn't have, so it is derived
        // from the points: four points give 4.
        const saved = { ...body, pointCount: body.points.length };
        // An edited plan has its id from the address. A new one has none before the backend
        // answers, so the reply is passed in its place.
        showSaved(queries, plansKey(kind), id ? { id } : reply, saved);
      },
    }),
  });
  const title = id === undefined ? newTitle : look.title;
  // The draft decides, not the state of the load: once there is one, the map is shown. Until then
  // the page below shows the load, or Gone if the plan no longer exists.
  if (form.draft) return <OnMap {...look} title={title} kind={kind} form={form} draft={form.draft} />;
  return (
    <>
      <KsAppBar title={title} />
      <main>
        <PageBody load={form.load} skeleton="chart" instead={ifGone}>
          {() => null}
        </PageBody>
      </main>
    </>
  );
};

interface Drawn extends Look {
  kind: PlanKind<Drawing>;
  form: Form<PlanDraft>;
  /**
   * Passed beside `form` because its type here excludes undefined, which PlanEditor has already
   * checked.
   */
  draft: PlanDraft;
}

/**
 * Draws the points and edits them: a tap appends one, undo drops the last and clear drops them
 * all. The markers are numbered from the same array, so after an undo the next tap takes the
 * number that was freed.
 */
const OnMap = ({ kind, form, draft, title, nameLabel, hint, shapeOf, children }: Drawn) => {
  const leave = useLeave(kind.list);
  const { change, saving } = form;
  const { name, points } = draft;
  // The edit works on the points that `change` hands in, not on those of this render, which would
  // be stale if a second tap came before the next render.
  const setPoints = (edit: (drawn: readonly LatLng[]) => readonly LatLng[]) =>
    change((now) => ({ ...now, points: edit(now.points) }));
  // A render that changes neither the points nor the kind, such as one for the saving state, gives
  // the map the same array again.
  const shapes = useMemo(() => [{ ...shapeOf(points), color: kind.color }], [shapeOf, points, kind]);
  // An area needs three points and a route two; with fewer, the save button is disabled.
  const isDrawn = points.length >= kind.leastPoints;
  // A name of spaces alone counts as none, since trimming would send it empty.
  const isNamed = name.trim() !== "";
  const isBlank = points.length === 0;
  // Leaves only when the save gives a result. On undefined the editor stays open with everything
  // drawn, and the form's problem text has its place in the panel.
  const save = async () => {
    if ((await form.save()) !== undefined) leave();
  };

  return (
    <MapEditor
      label={title}
      action={<SaveAction busy={saving} disabled={!isDrawn || !isNamed} onClick={() => void save()} />}
      // What is drawn during the save would be lost with the page.
      locked={saving}
      hint={hint(points.length)}
      start={sightOf(points)}
      shapes={shapes}
      onTap={(at) => setPoints((drawn) => [...drawn, at])}
      panel={
        <>
          <KsFormProblem text={form.problem} />
          <KsTextField
            label={nameLabel}
            helper={isDrawn && !isNamed ? S.aeNeedName : undefined}
            autoComplete="off"
            {...form.field("name")}
          />
          {children({ draft, change })}
          <KsLine gap={0} wrap justify="end">
            <KsButton
              look="text"
              icon={UndoIcon}
              disabled={isBlank}
              onClick={() => setPoints((drawn) => drawn.slice(0, -1))}
            >
              {S.fxUndo}
            </KsButton>
            <KsButton
              look="text"
              danger
              icon={ClearIcon}
              disabled={isBlank}
              onClick={() => setPoints(() => [])}
            >
              {S.fxClear}
            </KsButton>
          </KsLine>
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
