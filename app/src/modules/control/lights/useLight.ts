import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { deviceKey } from "@/modules/device/deviceQueries";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { thing } from "@/utils/services/device/thing";
import { LightApi, lighting, type LightState } from "./LightApi";
import type { OfLight } from "./useLightList";

/** Debounces a drag, in milliseconds. */
const pause = 110;

export const useLight = ({ link, light: { id, name } }: OfLight) => {
  const state = useLoad({
    key: deviceKey(link.id, "light", id, "state"),
    load: () => LightApi.state(link, id),
  });
  const shown = state.data ?? {};
  const light = `light${id}`;
  const { run } = useAction<Partial<LightState>>({
    command: (change) => ({
      // Colour and brightness are separate things, and "off" replaces commands to both. Whatever lights it replaces
      // "off".
      to: thing(
        link.id,
        light,
        ...("on" in change || shown.on === false ? [] : [Object.keys(change).join()]),
      ),
      stops: change.on === false || change.bri === 0,
      name,
      pause: "on" in change ? 0 : pause,
    }),
    atOnce: (change) => state.showAtOnce((now) => ({ ...now, ...lighting(change) })),
    run: (change) => LightApi.set(link, id, change),
    failed: (error) => whyNotSwitched(error, name),
  });
  return { state, shown, set: run };
};
