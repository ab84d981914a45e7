import { useEffect, useRef, useState } from "react";
import { useServices } from "@/core/context/services";
import { onBackground } from "@/platform/foreground";
import { knock } from "@/platform/haptics";
import { OffWins } from "@/utils/services/device/OffWins";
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
  const [offWins] = useState(() => new OffWins());
  const letGo = useRef<() => void>(undefined);
  const [release] = useState(() => () => letGo.current?.());

  const press = () => {
    if (letGo.current) return;
    const sender = { widget, live, channelNames, isShown: () => true };
    const send = (on: boolean) =>
      offWins.send(on, () => appSend(sender, on ? pressValue(widget) : releaseValue(widget)));
    knock();
    setHeld(true);
    void send(true).then((isTaken) => isTaken || setHeld(false));
    letGo.current = () => {
      letGo.current = undefined;
      setHeld(false);
      void send(false);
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
