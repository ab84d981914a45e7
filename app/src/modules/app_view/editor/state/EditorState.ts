import type { JsonObject } from "@kestrin/client";
import type { AppEditLayout } from "../../layout/boxes";

/** The part that a save stores. */
export interface Work {
  readonly title: string;
  /** As it is stored under "kestrin", including members that the app doesn't know. */
  readonly design: JsonObject;
}

/** The part that undo restores. */
export interface Snapshot extends Work {
  readonly zoneIndex: number;
  /** When the stored design that this work is based on was saved. */
  readonly version: number;
}

/** The part that a change may write. */
export interface WorkingCopy extends Snapshot {
  /** The ids of the selected tiles, in the order of selection. */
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
