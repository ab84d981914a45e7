import { useEffect, useLayoutEffect } from "react";
import { Outlet, ScrollRestoration, useNavigate, type Location } from "react-router";
import { exitApp, onBackKey } from "@/platform/appEvents";
import { BootSplash } from "@/platform/splash";
import { LatePlace } from "./LatePlace";
import { PageFocus } from "./PageFocus";
import { pressBack } from "./pressBack";
import { OpeningPage } from "./OpeningPage";
import "./pageTransition.css";
import { useForegroundWork } from "./useForegroundWork";

/** Around every page. */
export const RootShell = () => {
  const navigate = useNavigate();
  useEffect(() => onBackKey(() => void pressBack({ back: () => navigate(-1), exit: exitApp })), [navigate]);
  useForegroundWork();
  // Drawn for the first time together with the first page.
  useLayoutEffect(() => BootSplash.release(), []);
  return (
    <>
      <Outlet />
      <OpeningPage />
      <ScrollRestoration getKey={scrollPlace} />
      <LatePlace />
      <PageFocus />
    </>
  );
};

/**
 * A destination of the navigation bar keeps its place however people return to it. Every page that the app starts
 * with has the key "default", and must not open where another one was left. Redirects lead home without a state.
 */
const scrollPlace = ({ key, pathname, state }: Location<unknown>) =>
  key === "default" || pathname === "/home" || (state && typeof state === "object" && "startsAnew" in state)
    ? pathname
    : key;
