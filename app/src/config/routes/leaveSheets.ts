import { NavigationType, type DataRouter } from "react-router";
import { dismissOverlays } from "@/config/themes/overlay/overlayStore";

/**
 * Sheets are not part of a page. The app closes its own before it opens a page, but people can go back in the browser,
 * or open a link or a notification, while one is open: it would cover the new page. Call the returned function when the
 * next page is requested from outside.
 */
export const leaveSheetsWithPage = (router: DataRouter): (() => void) => {
  let shown = router.state.location;
  let isFromOutside = false;
  router.subscribe(({ location, historyAction }) => {
    if (location === shown) return;
    const isBack = historyAction === NavigationType.Pop && location.pathname !== shown.pathname;
    if (isBack || isFromOutside) dismissOverlays();
    shown = location;
    isFromOutside = false;
  });
  return () => {
    isFromOutside = true;
  };
};
