import type { AppWidget } from "../../design/AppWidget";
import { useCommand } from "../../live/useCommand";
import { sentLevel } from "../../values/shownLevel";

/**
 * Sends a number that people set. 0 stops it, except for a counter: repeated, that would lose what it has counted
 * since.
 */
export const useLevelCommand = (widget: AppWidget) =>
  useCommand(widget, (level: number) => ({
    value: sentLevel(widget, level),
    stops: level === 0 && widget.bind.rpc !== "setCounter",
  }));
