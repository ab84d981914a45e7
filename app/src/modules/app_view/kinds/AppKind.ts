import { kindRows, type KindGroup } from "./catalogue";
import { isControlKind } from "./kindGroups";

/** Its icon is `appKindIcon` and its name `appKindName`: both are large, and only some pages need them. */
export interface AppKind {
  readonly key: string;
  readonly group: KindGroup;
  /** The cells that a new tile takes. */
  readonly w: number;
  readonly h: number;
  readonly isControl: boolean;
  readonly needsDevice: boolean;
  /** Drawn without the gap that other tiles keep around them. */
  readonly isEdgeToEdge: boolean;
}

/** Every kind by its key, in the order of the catalogue. */
export const AppKind: ReadonlyMap<string, AppKind> = new Map(
  [...kindRows].map(([key, [group, w, h, , , mark]]) => [
    key,
    {
      key,
      group,
      w,
      h,
      isControl: mark === "control",
      needsDevice: mark !== "unbound",
      isEdgeToEdge: group === "symbol" || ["panel", "text", "line"].includes(key),
    },
  ]),
);

/** What a device must be able to do for a kind. */
export type AppNeed = "drive" | "gps" | "energy";

export const appNeedOf = (key: string): AppNeed | undefined => {
  if (["gpsmap", "gpsstatus", "fleetsummary", "geofence", "vehicle"].includes(key)) return "gps";
  if (key === "energymeter") return "energy";
  return isControlKind(key) ? "drive" : undefined;
};
