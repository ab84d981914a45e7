import type { JsonObject } from "@kestrin/client";
import type { AppEditLayout } from "../../layout/boxes";

/** What a save stores. */
export interface Work {
  readonly title: string;
  /** As it is stored under "kestrin", with all that the app doesn't know. */
  readonly design: JsonObject;
}

/** What undo brings back. */
export interface Snapshot extends Work {
  readonly zoneIndex: number;
  /** When the stored design that this work is based on was saved. */
  readonly version: number;
}

/** What a change may write. */
export interface WorkingCopy extends Snapshot {
  /** The ids of the chosen tiles, in the order of choosing. */
  readonly selection: readonly string[];
}

export interface EditorState extends WorkingCopy {
  readonly layout: AppEditLayout;
  readonly isChoosingSeveral: boolean;
  readonly isUnsaved: boolean;
  readonly isSaving: boolean;
  /** The newest is the last. */
  readonly undoSteps: readonly Snapshot[];
  readonly redoSteps: readonly Snapshot[];
  readonly copiedTile: JsonObject | undefined;
  readonly copiedLook: JsonObject | undefined;
  /** A tile that the canvas is to scroll to. */
  readonly revealed: { readonly id: string } | undefined;
}
