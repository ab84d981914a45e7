import type { AppWidget } from "../../design/AppWidget";
import type { AppLive } from "../../live/AppLive";
import type { Command } from "../../live/useCommand";

/** What each of the richer controls gets of the tile that they share. */
export interface ModeProps {
  readonly widget: AppWidget;
  readonly live: AppLive;
  readonly command: Command;
  /** The user may send, and there is a command to send. */
  readonly isAllowed: boolean;
  /** Sends a value, and says "Sent" once the device has taken it. Undefined while nothing can be sent. */
  readonly go: ((value: unknown) => Promise<boolean>) | undefined;
  /** The same for a slider, which stays in people's hands while its last value is under way. */
  readonly slide: (value: unknown) => void;
}
