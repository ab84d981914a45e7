import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { useWebFrame } from "@/modules/connect_shared/useWebFrame";
import { WebCover } from "@/modules/connect_shared/WebCover";
import { backStack } from "@/utils/backStack";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { DashboardBridge } from "./DashboardBridge";
import styles from "./SingleDashboardView.module.css";
import type { Visit } from "./visit";

interface Props {
  url: URL;
  title: string;
  visit: Visit;
  onTitle: (title: string | undefined) => void;
  /** Whether "back" leads to another state of the dashboard. */
  onDeep: (isDeep: boolean) => void;
}

/**
 * The platform's own drawing of a dashboard, signed in as the user. It can't open windows or navigate the app itself.
 */
export const DashboardFrame = ({ url: { href, origin }, title, visit, onTitle, onDeep }: Props) => {
  const session = useServices().dashboardSessions.at(origin);
  const { frame, drawn, retry } = useWebFrame(href, session);
  const bridge = useRef<DashboardBridge>(undefined);
  const [depth, onDepth] = useState(0);
  const isThere = drawn !== "failed";
  const isDeep = isThere && depth > 0;

  // As early as `useWebFrame`.
  useLayoutEffect(() => {
    const element = frame.current;
    if (!isThere || !element) return undefined;
    const onExpired = () => void session.renew(element);
    const opened = new DashboardBridge({ frame: element, origin, visit, onTitle, onDepth, onExpired });
    bridge.current = opened;
    return () => opened.close();
  }, [frame, isThere, session, origin, visit, onTitle]);

  useEffect(() => {
    if (!isDeep) return undefined;
    onDeep(true);
    const stop = backStack.onBack(() => {
      bridge.current?.back();
      // Counted here, not by the page: one that hangs would block "back" for good.
      onDepth((now) => now - 1);
    });
    return () => {
      stop();
      onDeep(false);
    };
  }, [isDeep, onDeep]);

  if (!isThere)
    return <LoadFailed title={S.dbgLoadOneFailed} message={S.dbgCheckConnection} onRetry={retry} />;
  return (
    <div className={styles.room}>
      <iframe
        ref={frame}
        className={styles.frame}
        src={href}
        title={title}
        // Its origin isn't the app's, so the sandbox still holds.
        // eslint-disable-next-line react/iframe-missing-sandbox
        sandbox="allow-scripts allow-same-origin allow-forms allow-modals allow-downloads"
        allow="fullscreen; clipboard-write"
      />
      {drawn === "loading" && <WebCover />}
    </div>
  );
};
