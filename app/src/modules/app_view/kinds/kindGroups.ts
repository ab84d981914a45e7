import type { AppWidget } from "../design/AppWidget";
import { kindRows, type KindGroup } from "./catalogue";

/** Case matters: "Switch" isn't a kind that the app knows, so the web application draws it. */
export const groupOf = (kind: string): KindGroup => kindRows.get(kind)?.[0] ?? "island";

export const isControlKind = (kind: string): boolean => kindRows.get(kind)?.[5] === "control";

const isIn = ({ type }: AppWidget, ...groups: KindGroup[]) => groups.includes(groupOf(type));

export const appDrawsNatively = (widget: AppWidget): boolean => !isIn(widget, "island");

/** Whether the sheet of controls lists the tile. */
export const isControlTile = (widget: AppWidget): boolean =>
  isIn(widget, "switch", "button", "levelControl", "moreControl");

const onlyShows = ["reading", "status", "gauge", "meter", "lamp"] as const;

/** Whether a tap opens the tile's details: only where a tap has nothing else to do. */
export const appTapOpens = (widget: AppWidget): boolean =>
  widget.opts["navTo"] == null && widget.type !== "counter" && isIn(widget, ...onlyShows, "display");

/** Whether the tile shows several devices, each of whose values then shows its own age. */
export const appSumsUp = (widget: AppWidget): boolean =>
  isIn(widget, "chart") || ["fleetsummary", "floorplan", "sitemap", "table"].includes(widget.type);

/** Whether the tile shows how a device is now, and so must say when that device is offline. */
export const appShowsNow = (widget: AppWidget): boolean =>
  widget.bind.deviceId !== undefined &&
  !appSumsUp(widget) &&
  // Symbols, `devstatus` and `health` show it themselves. Pictures, codes and pages don't depend on their device's
  // state.
  !isIn(widget, "symbol", "island") &&
  !["devstatus", "health", "alarms", "camera", "iframe", "qrcode"].includes(widget.type);
