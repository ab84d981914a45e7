import { useEffect, useRef, useState } from "react";
import { useStore } from "zustand";
import { useServices, type Services } from "@/core/context/services";
import { countAsReturn, onForeground } from "@/platform/foreground";
import { passedSince } from "@/utils/passedSince";
import { defaultKiosk } from "@/utils/services/kiosk/KioskConfig";
import { endEditing, resetPanel } from "../panelMemory";
import { Screensaver } from "./Screensaver";
import { closeLayers } from "@/config/themes/overlay/overlayStore";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { navigateTo } from "@/utils/appRouter";
import { forgetPlaces, startsAnew } from "@/utils/pageStack";
import { letFormsBe } from "@/widgets/form/openForms";

/** What is open goes, also over the home itself, unless it is in the middle of something. */
const goHome = (services: Services) => {
  if (!isFullyAuthenticated(services.login.state.getState())) return;
  closeLayers();
  // What was opened in the settings must not stand over the home, either.
  void services.kioskPin.shut();
  resetPanel(services);
  forgetPlaces();
  // Nobody is there to be asked, and what somebody was making must not go by itself.
  letFormsBe();
  // Also from Home itself, where somebody may have gone on into its dashboard.
  navigateTo("/home", { replace: true, state: startsAnew });
};

const minute = 60_000;
const refreshEvery = 60 * minute;
/** The keyboard on the screen sends neither touches nor keys, only what was typed. */
const signsOfLife = ["pointerdown", "keydown", "input", "wheel"] as const;

/** A touch in a frame, as of a web dashboard, is told to nobody outside. For five seconds the engine knows of it. */
const isFrameInUse = () =>
  document.activeElement?.localName === "iframe" && navigator.userActivation.isActive;
const lookEvery = 2500;

/** What a wall display does while nobody uses it: it returns home, and dims to a clock. Stands beside the app. */
export const WallKioskGate = () => {
  const services = useServices();
  const { kiosk, kioskPin } = services;
  const config = useStore(kiosk.config);
  const [isIdle, setIdle] = useState(false);
  const wake = useRef<() => void>(undefined);

  useEffect(() => {
    let timers: number[] = [];
    let touchedAt = Date.now();
    const stop = () => timers.forEach((timer) => clearTimeout(timer));
    const after = (minutes: number, act: () => void) =>
      minutes > 0 ? [window.setTimeout(act, minutes * minute)] : [];
    const shut = async () => {
      await kioskPin.shut();
      if (await kioskPin.isSet()) endEditing(services);
    };
    const resetIdle = () => {
      stop();
      setIdle(false);
      const { screensaverMinutes, autoReturnMinutes } = kiosk.config.getState();
      const lockAfter = screensaverMinutes || defaultKiosk.screensaverMinutes;
      // While the screen was dark, no timer may have come.
      if (passedSince(touchedAt) > lockAfter * minute) void shut();
      touchedAt = Date.now();
      timers = [
        ...after(screensaverMinutes, () => setIdle(true)),
        ...after(lockAfter, () => void shut()),
        ...after(autoReturnMinutes, () => goHome(services)),
      ];
    };
    resetIdle();

    // What is on a wall for days must not stay as it was at the start. Nobody has touched it by that.
    let isRefreshing = false;
    const refresh = () => {
      isRefreshing = true;
      countAsReturn();
      isRefreshing = false;
    };

    // The saver tells of what wakes it itself, once it has made sure that nothing else will get it.
    const onActivity = ({ target }: Event) => {
      if (!(target instanceof Element && target.closest("[data-saver]"))) resetIdle();
    };
    const listening = new AbortController();
    for (const sign of signsOfLife)
      window.addEventListener(sign, onActivity, { capture: true, passive: true, signal: listening.signal });
    const looking = setInterval(() => isFrameInUse() && resetIdle(), lookEvery);
    const refreshing = setInterval(refresh, refreshEvery);
    const stops = [
      stop,
      () => listening.abort(),
      () => clearInterval(looking),
      () => clearInterval(refreshing),
      onForeground(() => isRefreshing || resetIdle()),
      kiosk.config.subscribe(resetIdle),
    ];
    wake.current = () => {
      resetIdle();
      refresh();
    };
    return () => stops.forEach((one) => one());
  }, [services, kiosk, kioskPin]);

  return <Screensaver shown={isIdle} config={config} onWake={() => wake.current?.()} />;
};
