import type { AppWidget } from "../../design/AppWidget";
import type { AppEditor, EditorNow } from "../state/AppEditor";
import type { CanvasDrag } from "./CanvasDrag";
import type { Geometry } from "./geometry";

/** What each layer of the canvas is drawn from. */
export interface Scene {
  readonly editor: AppEditor;
  readonly now: EditorNow;
  /** The tiles of the zone, in the order of drawing. */
  readonly widgets: readonly AppWidget[];
  readonly geometry: Geometry;
  readonly drag: CanvasDrag;
}
