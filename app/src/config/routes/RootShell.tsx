import { useEffect, useLayoutEffect } from "react";
import { Outlet, ScrollRestoration, useNavigate } from "react-router";
import { exitApp, onBackKey } from "@/platform/appEvents";
import { BootSplash } from "@/platform/splash";
import { visitOf } from "@/utils/pageStack";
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
      <ScrollRestoration getKey={visitOf} />
      <LatePlace />
      <PageFocus />
    </>
  );
};
