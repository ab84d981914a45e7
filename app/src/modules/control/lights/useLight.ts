import { useEffect, useEffectEvent } from "react";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { useKnown } from "@/core/live/useKnown";
import { useLiveValue } from "@/core/live/useLive";
import { deviceKey } from "@/modules/device/deviceQueries";
import { liveOf } from "@/utils/known";
import { percentOf } from "@/utils/lightColor";
import * as read from "@/utils/read";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { thing } from "@/utils/services/device/thing";
import { LightApi, lighting, type LightState } from "./LightApi";
import type { OfLight } from "./useLightList";

/** Debounces a drag, in milliseconds. */
const pause = 110;

export const useLight = ({ link, light: { id, name } }: OfLight) => {
  const light = `light${id}`;
  const state = useLoad({
    key: deviceKey(link.id, "light", id, "state"),
    load: () => LightApi.state(link, id),
  });
  // What the light has told holds for as long as its controller is online.
  const online = { deviceId: link.id, type: "ATTRIBUTES", key: "active" } as const;
  const on = useKnown(online, () => state.data?.on, { value: "true", ts: 0 });
  const shown = { ...state.data, on: liveOf(on) };
  // Reports only its brightness, 0 for off. If that differs, somebody else has set the light.
  const reported = read.numeric(useLiveValue({ deviceId: link.id, type: "TIMESERIES", key: light }));
  const catchUp = useEffectEvent((level: number) => {
    if (state.data && level !== (shown.on ? percentOf(shown.bri ?? 0) : 0)) void state.reload();
  });
  useEffect(() => {
    if (reported !== undefined) catchUp(reported);
  }, [reported]);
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
  return { state, on, shown, set: run };
};
