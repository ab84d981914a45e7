import type { AppWidget } from "../../design/AppWidget";
import type { AppLive } from "../../live/AppLive";
import type { Wanted } from "../../live/useCommand";

/** The props of each of the complex controls. */
export interface ModeProps {
  readonly widget: AppWidget;
  readonly live: AppLive;
  readonly isBusy: boolean;
  /**
   * Sends a command, and shows "Sent" once the device has accepted it. Undefined without a command, or without the
   * right to send it.
   */
  readonly go: ((wanted: Wanted) => Promise<boolean>) | undefined;
}
