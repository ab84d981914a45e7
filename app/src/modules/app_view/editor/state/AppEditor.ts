import type { JsonObject } from "@kestrin/client";
import { createStore, useStore, type StoreApi } from "zustand";
import { withStep } from "./undoSteps";
import { showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import type { DashboardRight } from "@/utils/permissions";
import * as read from "@/utils/read";
import { clamp } from "@/utils/round";
import { sameJson } from "@/utils/sameJson";
import type { AppEditLayout } from "../../layout/boxes";
import { edited, idOf, type Draft, type Writable } from "../model/draft";
import { appSavedVersion } from "../model/keptVersions";
import { tilesOf, withTileIds, zonesOf } from "../model/zones";
import { currentZoneOf, type CurrentZone } from "./currentZone";
import type { EditorState, Snapshot, Work, WorkingCopy } from "./EditorState";

export interface Opening {
  readonly dashboardId: string;
  readonly title: string;
  /** The dashboard's whole configuration, with its design under "kestrin". */
  readonly configuration: JsonObject;
  /** The zone to begin with. */
  readonly zoneId?: string | undefined;
  /** The layout to begin with. */
  readonly layout?: AppEditLayout;
  readonly may: (right: DashboardRight) => boolean;
}

export type EditorNow = EditorState & CurrentZone;

/** All state that isn't part of the design, and so not of its history. */
type Unrecorded = Omit<EditorState, keyof Work | "isUnsaved" | "undoSteps" | "redoSteps">;

const snapshotOf = ({ title, design, zoneIndex, version }: Snapshot): Snapshot => ({
  title,
  design,
  zoneIndex,
  version,
});

/** A dashboard's working copy with its history. Nothing in it is ever written to: each change makes a new one. */
export class AppEditor {
  readonly dashboardId: string;
  /** As it was loaded. */
  readonly configuration: JsonObject;
  readonly may: Opening["may"];
  readonly state: StoreApi<EditorNow>;
  readonly #opened: Work;
  #withdrawUndo: (() => void) | undefined;

  constructor({ dashboardId, title, configuration, zoneId, layout = "phone", may }: Opening) {
    this.dashboardId = dashboardId;
    this.configuration = configuration;
    this.may = may;
    const design = withTileIds(read.object(configuration["kestrin"]));
    this.#opened = { title, design };
    const zoneIndex = Math.max(
      0,
      zonesOf(design).findIndex((zone) => idOf(zone) === zoneId),
    );
    this.state = createStore<EditorNow>(() => ({
      title,
      design,
      zoneIndex,
      version: appSavedVersion(configuration),
      layout,
      selection: [],
      isChoosingSeveral: false,
      isUnsaved: false,
      isSaving: false,
      undoSteps: [],
      redoSteps: [],
      copiedTile: undefined,
      copiedLook: undefined,
      revealed: undefined,
      ...currentZoneOf(design, zoneIndex, layout),
    }));
  }

  get now(): EditorNow {
    return this.state.getState();
  }

  /** Newest first, each with "ts" and "cfg". */
  get keptVersions(): JsonObject[] {
    return read.objects(this.configuration["kestrinRevisions"]);
  }

  /** The tiles of the selection, in the order of choosing. */
  get chosen(): JsonObject[] {
    return this.now.selection.map((id) => this.tile(id)).filter((tile) => tile !== undefined);
  }

  /** Undefined unless it was renamed here, so that a save doesn't undo a colleague's new title. */
  get newTitle(): string | undefined {
    const { title } = this.now;
    return title === this.#opened.title ? undefined : title;
  }

  /** Of the current zone. */
  tile(id: string): JsonObject | undefined {
    return this.now.tiles.find((tile) => idOf(tile) === id);
  }

  set(state: Partial<Unrecorded>): void {
    this.#become(state);
  }

  /** Every edit goes through this, and is one step of undo. `edit` changes the copy that it is given. */
  change(edit: (work: Writable<WorkingCopy>) => void): void {
    const { undoSteps, selection } = this.now;
    const before = snapshotOf(this.now);
    this.#step({
      ...edited({ ...before, selection }, edit),
      undoSteps: withStep(undoSteps, before),
      redoSteps: [],
    });
  }

  changeDesign(edit: (design: Draft) => void): void {
    this.change(({ design }) => edit(design));
  }

  /** The current one. */
  changeZone(edit: (zone: Draft, work: Writable<WorkingCopy>) => void): void {
    this.change((work) => {
      const zone = zonesOf(work.design)[work.zoneIndex];
      if (zone) edit(zone, work);
    });
  }

  changeTile(id: string, edit: (tile: Draft) => void): void {
    this.changeTiles([id], edit);
  }

  changeTiles(ids: readonly string[], edit: (tile: Draft) => void): void {
    this.changeZone((zone) => {
      for (const tile of tilesOf(zone)) if (ids.includes(idOf(tile))) edit(tile);
    });
  }

  rename(title: string): void {
    this.change((work) => void (work.title = title));
  }

  /** For an import, or a version that is restored. */
  replaceDesign(design: JsonObject): void {
    this.change((work) => Object.assign(work, { design: withTileIds(design), zoneIndex: 0, selection: [] }));
  }

  /** Restores unsaved work, which may be based on an older version. */
  resume(title: string, design: JsonObject, version: number): void {
    this.change((work) => Object.assign(work, { title, design, version, selection: [] }));
  }

  undo(): void {
    const { undoSteps, redoSteps } = this.now;
    this.#restore(undoSteps.at(-1), undoSteps.slice(0, -1), [...redoSteps, snapshotOf(this.now)]);
  }

  redo(): void {
    const { undoSteps, redoSteps } = this.now;
    this.#restore(redoSteps.at(-1), [...undoSteps, snapshotOf(this.now)], redoSteps.slice(0, -1));
  }

  /** Shows a message about the last change with "Undo", until there is a newer change. */
  offerUndo(text: string): void {
    this.#withdrawUndo = showSnack(text, {
      action: { label: S.edUndo, onTap: () => this.undo() },
      lasting: true,
    });
  }

  withdrawUndo(): void {
    this.#withdrawUndo?.();
    this.#withdrawUndo = undefined;
  }

  #restore(snapshot: Snapshot | undefined, undoSteps: Snapshot[], redoSteps: Snapshot[]) {
    if (snapshot) this.#step({ ...snapshot, selection: [], undoSteps, redoSteps });
  }

  #step(state: WorkingCopy & Pick<EditorState, "undoSteps" | "redoSteps">) {
    // The page closes after the save, and a later edit would be lost.
    if (this.now.isSaving) return;
    this.withdrawUndo();
    const { title, design } = state;
    this.#become({ ...state, isUnsaved: !sameJson({ title, design }, this.#opened) });
  }

  #become(changes: Partial<EditorState>) {
    const [before, next] = [this.now, { ...this.now, ...changes }];
    const { design, layout } = next;
    const zoneIndex = clamp(next.zoneIndex, 0, Math.max(0, zonesOf(design).length - 1));
    const isSame = design === before.design && layout === before.layout && zoneIndex === before.zoneIndex;
    this.state.setState({ ...next, zoneIndex, ...(isSame ? {} : currentZoneOf(design, zoneIndex, layout)) });
  }
}

/** The editor as it is now. The view is drawn again with every change. */
export const useEditor = (editor: AppEditor): EditorNow => useStore(editor.state);
