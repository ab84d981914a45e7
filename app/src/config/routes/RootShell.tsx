import { useEffect, useLayoutEffect } from "react";
import { Outlet, ScrollRestoration, useNavigate } from "react-router";
import { useStore } from "zustand";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { useLogin, useServices } from "@/core/context/services";
import { useSiteChoices } from "@/core/site/useSiteSwitch";
import { exitApp, onBackKey } from "@/platform/appEvents";
import { onForeground } from "@/platform/foreground";
import { BootSplash } from "@/platform/splash";
import { visitOf } from "@/utils/pageStack";
import { LeaveGuard } from "@/widgets/page/LeaveGuard";
import { LatePlace } from "./LatePlace";
import { PageFocus } from "./PageFocus";
import { pressBack } from "./pressBack";
import { OpeningPage } from "./OpeningPage";
import "./pageTransition.css";

/** Runs `services.foreground` after a sign-in, and at every return to the app. */
const useForegroundWork = () => {
  const { foreground } = useServices();
  const userId = useLogin((state) => (isFullyAuthenticated(state) ? state.user?.id?.id : undefined));
  useEffect(() => {
    if (userId === undefined) return undefined;
    const run = () => void foreground.run();
    // The requests of the first page go first.
    const first = requestIdleCallback(run, { timeout: 1_000 });
    const stop = onForeground(run);
    return () => {
      cancelIdleCallback(first);
      stop();
    };
  }, [foreground, userId]);
};

/** Around every page. */
export const RootShell = () => {
  const navigate = useNavigate();
  useEffect(() => onBackKey(() => void pressBack({ back: () => navigate(-1), exit: exitApp })), [navigate]);
  useForegroundWork();
  const here = useStore(useServices().site.here);
  // The site may be renamed or closed in the meantime.
  useSiteChoices(here?.id, here !== undefined);
  // The first render includes the first page, so the splash screen can go.
  useLayoutEffect(() => BootSplash.release(), []);
  return (
    <>
      <Outlet />
      <OpeningPage />
      <ScrollRestoration getKey={visitOf} />
      <LatePlace />
      <PageFocus />
      <LeaveGuard />
    </>
  );
};
