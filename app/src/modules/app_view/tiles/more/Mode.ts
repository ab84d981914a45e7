import type { AppWidget } from "../../design/AppWidget";
import type { AppLive } from "../../live/AppLive";
import type { Wanted } from "../../live/useCommand";

/** What each of the richer controls gets of the tile that they share. */
export interface ModeProps {
  readonly widget: AppWidget;
  readonly live: AppLive;
  readonly isBusy: boolean;
  /** Sends a command, and says "Sent" once the device has taken it. Undefined where there is none, or no right to it. */
  readonly go: ((wanted: Wanted) => Promise<boolean>) | undefined;
}
