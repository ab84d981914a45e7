import { useEffect, useRef, useState } from "react";
import { useServices } from "@/core/context/services";
import { onBackground } from "@/platform/foreground";
import { knock } from "@/platform/haptics";
import type { AppWidget } from "../../design/AppWidget";
import { appSend } from "../../live/appFlip";
import type { AppLive } from "../../live/AppLive";

export const pressValue = ({ opts }: AppWidget): unknown => opts["onValue"] ?? 1;
const releaseValue = ({ opts }: AppWidget): unknown => opts["offValue"] ?? 0;

/**
 * Something runs for as long as a button is held. Whatever ends the hold sends the release: also the tile, the page
 * or the app going away. A release that fails is told wherever people are by then.
 */
export const useHeldCommand = (widget: AppWidget, live: AppLive) => {
  const { channelNames } = useServices();
  const [isHeld, setHeld] = useState(false);
  const letGo = useRef<() => Promise<void>>(undefined);
  const [release] = useState(() => () => void letGo.current?.());

  const press = () => {
    if (letGo.current) return;
    const sender = { widget, live, channelNames, isShown: () => true };
    const pressing = { isUnderWay: true };
    knock();
    setHeld(true);
    const pressed = (async () => {
      if (!(await appSend(sender, pressValue(widget)))) setHeld(false);
      pressing.isUnderWay = false;
    })();
    letGo.current = async () => {
      letGo.current = undefined;
      setHeld(false);
      await appSend(sender, releaseValue(widget));
      if (!pressing.isUnderWay) return;
      // The release has overtaken the press, which would leave the machine running.
      await pressed;
      if (!letGo.current) await appSend(sender, releaseValue(widget));
    };
  };

  useEffect(() => {
    const stop = onBackground(release);
    addEventListener("pagehide", release);
    return () => {
      stop();
      removeEventListener("pagehide", release);
      release();
    };
  }, [release]);

  return { isHeld, press, release };
};
