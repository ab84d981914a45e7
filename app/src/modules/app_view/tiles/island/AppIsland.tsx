/*
 * Shows a page of the web application inside a tile, in a frame that can outlive this view.
 * AppIsland builds the address, IslandPage borrows the frame for it from the keeper while it is
 * mounted, and Cover follows the frame's state. Loading starts only once the cover is on screen,
 * and a retry goes back to that same start.
 */
import { useCallback, useEffect, useState } from "react";
import { useStore } from "zustand";
import OfflineIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import FullIcon from "~icons/material-symbols/fullscreen-rounded";
import WebIcon from "~icons/material-symbols/view-in-ar-outline-rounded";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { webAppUrl } from "@/modules/connect_shared/webApp";
import { WebCover } from "@/modules/connect_shared/WebCover";
import { path, withQuery } from "@/utils/requests";
import { useOnScreen } from "@/widgets/useOnScreen";
import { appLabelOf } from "../../values/words";
import { OverButton } from "../frame/OverButton";
import { TileNotice } from "../frame/TileNotice";
import type { TileProps } from "../TileProps";
import styles from "./AppIsland.module.css";
import type { IslandFrame } from "./IslandFrame";
import { useIslandKeeper } from "./KeepsIslands";
import { showIsland } from "./showIsland";

/** Covers the page until it has rendered, and then has the button for the full screen. */
const Cover = ({ island, title }: { island: IslandFrame; title: string }) => {
  const state = useStore(island.state);
  const [cover, setCover] = useState<HTMLElement | null>(null);
  // release() sets the state back to "waiting", which makes this true again, so the retry button
  // needs no call to start.
  const isDue = useOnScreen(cover, 0) && state === "waiting";
  useEffect(() => {
    // A page in the queue is still "waiting", so a new title runs this again; start ignores the
    // call while the page has its place in line.
    if (isDue) island.start(title);
  }, [island, isDue, title]);

  return (
    <>
      <div ref={setCover} className={styles.cover} hidden={state === "ready"}>
        {state === "failed" ? (
          <TileNotice
            icon={OfflineIcon}
            title={title}
            text={S.cmLoadFailed}
            onRetry={() => island.release()}
          />
        ) : (
          <>
            <WebCover single />
            <bdi>{title}</bdi>
          </>
        )}
      </div>
      {state === "ready" && (
        <div className={styles.enlarge}>
          <OverButton icon={FullIcon} label={S.avFullscreen} onClick={() => void showIsland(island, title)} />
        </div>
      )}
    </>
  );
};

const IslandPage = ({ url, title }: { url: string; title: string }) => {
  const { webSession } = useServices();
  const keeper = useIslandKeeper();
  // Unknown until the ref has run, so the first render has the empty place and no cover.
  const [island, setIsland] = useState<IslandFrame>();
  // React clears a ref while its element is still in the document, which is in time to save the frame.
  const hold = useCallback(
    (place: HTMLDivElement) => {
      // The place is in the document by now, which lets a kept frame move in without loading again
      // where moveBefore exists.
      const held = keeper.hold(url, webSession, place);
      setIsland(held.island);
      // React calls this when the element goes or hold changes. A ready page returns to the
      // keeper's hidden store; one that isn't ready is released if no other place shows it.
      return held.letGo;
    },
    [keeper, url, webSession],
  );
  return (
    <div className={styles.island}>
      <div ref={hold} className={styles.place} />
      {island && <Cover island={island} title={title} />}
    </div>
  );
};

/** A kind that only the web application can draw: its page for this one widget, framed like a tile. */
export const AppIsland = ({ widget, nav }: TileProps) => {
  const title = appLabelOf(widget);
  // Without nav there is no dashboard to address, and the tile is only a notice with the title.
  const url =
    nav &&
    webAppUrl(withQuery(path`/dashboards/${nav.dashboardId}`, { w: widget.id, bare: 1, as: nav.viewAs }));
  // The key starts a fresh IslandPage for each address, so the cover never follows the island of
  // the former one.
  return url ? (
    <IslandPage key={url.href} url={url.href} title={title} />
  ) : (
    <TileNotice icon={WebIcon} title={title} />
  );
};
