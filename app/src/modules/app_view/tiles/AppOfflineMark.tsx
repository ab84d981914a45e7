import type { ReactNode } from "react";
import OfflineIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import { S } from "@/generated/S";
import { readingKey } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import type { AppLive } from "../live/AppLive";
import { useReadingAs } from "../live/useReading";
import { numberOrNull } from "../values/numbers";
import styles from "./AppLinked.module.css";
import { useAgo } from "./frame/useAgo";

interface Props {
  widget: AppWidget;
  live: AppLive;
}

export const useIsOffline = ({ bind }: Pick<AppWidget, "bind">, live: AppLive): boolean =>
  useReadingAs(live, readingKey(bind.deviceId, "active"), () => live.isSilent(bind.deviceId));

// A component of its own: an online device updates its last activity with every report, which would render all its
// tiles.
const OfflinePill = ({ widget, live }: Props) => {
  const key = readingKey(widget.bind.deviceId, "lastActivityTime");
  const ago = useAgo(useReadingAs(live, key, (last) => numberOrNull(last?.value) ?? 0));
  return (
    <span className={styles.pill}>
      <OfflineIcon aria-label={ago ? `${S.dvOffline}, ${ago}` : S.dvOffline} />
      <span aria-hidden>{ago || S.dvOffline}</span>
    </span>
  );
};

/** Fades a tile whose device is offline, and says since when. */
export const AppOfflineMark = ({ widget, live, children }: Props & { children: ReactNode }) => {
  const isOffline = useIsOffline(widget, live);
  return (
    <>
      <div className={styles.marked} data-offline={isOffline || undefined}>
        {children}
      </div>
      {isOffline && <OfflinePill widget={widget} live={live} />}
    </>
  );
};
