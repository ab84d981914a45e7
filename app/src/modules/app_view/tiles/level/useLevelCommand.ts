import type { AppWidget } from "../../design/AppWidget";
import { useCommand } from "../../live/useCommand";
import { sentLevel } from "../../values/shownLevel";

/** Sets what a control shows as a number. 0 stops it, but for a counter: that would lose what is counted since. */
export const useLevelCommand = (widget: AppWidget) =>
  useCommand(widget, (level: number) => ({
    value: sentLevel(widget, level),
    stops: level === 0 && widget.bind.rpc !== "setCounter",
  }));
