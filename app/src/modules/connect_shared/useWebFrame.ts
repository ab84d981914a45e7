import { useLayoutEffect, useRef, useState } from "react";
import { serverFetch } from "@/platform/net/http";
import type { WebSession } from "@/utils/services/brand/WebSession";
import { onEvery } from "@/utils/useNow";

/**
 * A page of the web application reports that it is ready. One that hasn't by then is another page, or an older
 * version.
 */
const patience = 3_000;
const limit = 15_000;

/** @public A frame can't tell a page from the web view's own error page, so this asks the server. */
export const isPageThere = (url: string): Promise<boolean> =>
  serverFetch(url, { signal: AbortSignal.timeout(limit) }).then(
    ({ ok }) => ok,
    () => false,
  );

/**
 * @public For a frame that has failed: checks each minute while people look, and when they return, if its page is
 * available again.
 */
export const onPageBack = (url: string, tell: () => void): (() => void) =>
  onEvery.minute(() => void isPageThere(url).then((isThere) => isThere && tell()));

/** @public Signs the user in to the page in a frame, and tells when the page can be shown. */
export const useWebFrame = (url: string, webSession: WebSession) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const [drawn, setDrawn] = useState<"loading" | "shown" | "failed">("loading");
  const isOpen = drawn !== "failed";

  // From the moment that the frame is there: on a slow phone its page may be ready before any other effect runs.
  useLayoutEffect(() => {
    if (!isOpen) return onPageBack(url, () => setDrawn((now) => (now === "failed" ? "loading" : now)));
    const element = frame.current;
    if (!element) return undefined;
    const look = async () => {
      const isThere = await isPageThere(url);
      setDrawn((now) => (now === "loading" ? (isThere ? "shown" : "failed") : now));
    };
    let isReady = false;
    let clock = setTimeout(() => void look(), limit);
    const onLoad = () => {
      clearTimeout(clock);
      if (!isReady) clock = setTimeout(() => void look(), patience);
    };
    element.addEventListener("load", onLoad);
    const stop = webSession.serve(element, () => {
      isReady = true;
      clearTimeout(clock);
      setDrawn("shown");
    });
    return () => {
      clearTimeout(clock);
      element.removeEventListener("load", onLoad);
      stop();
    };
  }, [webSession, url, isOpen]);

  return { frame, drawn, retry: () => setDrawn("loading") };
};
