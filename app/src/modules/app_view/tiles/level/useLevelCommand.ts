import type { AppWidget } from "../../design/AppWidget";
import { useCommand } from "../../live/useCommand";
import { sentLevel } from "../../values/shownLevel";

/** Sets what a control shows as a number, of which 0 stops whatever it is. */
export const useLevelCommand = (widget: AppWidget) =>
  useCommand(widget, (level: number) => ({ value: sentLevel(widget, level), stops: level === 0 }));
