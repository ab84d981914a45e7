import { useRef, useState } from "react";
import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import type { AppWidget } from "../../design/AppWidget";
import type { AppLive } from "../../live/AppLive";
import { askValue } from "../../live/askValue";
import { noValue } from "../../values/formats";
import { shownLevel } from "../../values/shownLevel";
import { appNameOf } from "../../values/words";
import { within, type Levels } from "./levels";

/**
 * Changes the value of a control by a step. If the device never reported its value, it is asked first, because from a
 * guess a plus could turn things down. `start` is used only if it can't tell.
 */
export const useSteps = (
  widget: AppWidget,
  live: AppLive,
  { levels, start }: { levels: Levels; start: number },
  set: (level: number) => unknown,
) => {
  const services = useServices();
  const asked = useRef<ReturnType<typeof askValue>>(undefined);
  const [isAsking, setAsking] = useState(false);
  const { bind } = widget;
  const now = () => shownLevel(widget, live.reading(bind.key, bind.deviceId)?.value);
  const step = async (steps: number) => {
    let from = now();
    if (from === undefined) {
      try {
        setAsking(true);
        asked.current ??= askValue(services, bind);
        const told = shownLevel(widget, await asked.current);
        // After several taps, the first has changed it in the meantime.
        from = now() ?? told ?? start;
      } catch {
        return showSnack(S.dvCantReach(appNameOf(widget)));
      } finally {
        asked.current = undefined;
        setAsking(false);
      }
    }
    return set(within(levels, from + steps * levels.step));
  };
  return { step, unknown: isAsking ? "…" : noValue };
};
