import type { AppWidget } from "../design/AppWidget";
import type { AppZone } from "../design/AppZone";
import type { AppLive } from "../live/AppLive";

/** What a tile can ask of the dashboard's page. */
export interface AppNav {
  readonly dashboardId: string;
  readonly viewAs: string | undefined;
  readonly live: AppLive;
  readonly open: (widget: AppWidget) => void;
  /** Does nothing for a zone that is hidden now. */
  readonly go: (zoneId: string) => void;
  /** Also a zone that is hidden now. */
  readonly zoneOf: (zoneId: string) => AppZone | undefined;
  /** Sets the device of the design's first variable, and stores the choice. */
  readonly pick: (deviceId: string) => void;
}

/** What a page hands to all of its tiles. */
export interface TileSetting {
  readonly live: AppLive;
  /** Whether commands may be sent: "soon" until the design has come from the server. */
  readonly control: boolean | "soon";
  /** The design's accent as "#rrggbb". */
  readonly accent?: string | undefined;
  /** The page's window for histories. */
  readonly rangeHours?: number | undefined;
  /** Only on the dashboard's page. */
  readonly nav?: AppNav | undefined;
}

/** What every kind of tile gets. It fills its box, which is a container for queries of its size. */
export interface TileProps extends TileSetting {
  readonly widget: AppWidget;
}
