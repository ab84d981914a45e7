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
import { letFormsBe } from "@/widgets/page/openForms";

/** Returns to Home and closes whatever lies above it, except layers that are in the middle of something. */
const goHome = (services: Services) => {
  if (!isFullyAuthenticated(services.login.state.getState())) return;
  closeLayers();
  // The settings that the PIN has opened must not stay above Home either.
  void services.kioskPin.shut();
  resetPanel(services);
  forgetPlaces();
  // Nobody is there to answer a question, and unsaved input must not be lost.
  letFormsBe();
  // Also when Home is open, because somebody may have gone on into its dashboard.
  navigateTo("/home", { replace: true, state: startsAnew });
};

const minute = 60_000;
const refreshEvery = 60 * minute;
/** The on-screen keyboard sends neither touches nor keys, only input events. */
const signsOfLife = ["pointerdown", "keydown", "input", "wheel"] as const;

/**
 * Touches inside a frame, as in a web dashboard, send no events to this page. The engine only reports them for five
 * seconds.
 */
const isFrameInUse = () =>
  document.activeElement?.localName === "iframe" && navigator.userActivation.isActive;
const lookEvery = 2500;

/** What an idle wall display does: it locks, returns to Home, and dims to a clock. Rendered beside the app. */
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
      // With the screen off, the timers may not have fired.
      if (passedSince(touchedAt) > lockAfter * minute) void shut();
      touchedAt = Date.now();
      timers = [
        ...after(screensaverMinutes, () => setIdle(true)),
        ...after(lockAfter, () => void shut()),
        ...after(autoReturnMinutes, () => goHome(services)),
      ];
    };
    resetIdle();

    // A wall stays open for days, so its data is refreshed regularly. That must not count as a touch.
    let isRefreshing = false;
    const refresh = () => {
      isRefreshing = true;
      countAsReturn();
      isRefreshing = false;
    };

    // The screensaver reports its own touches, once it is sure that they reach nothing else.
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
