/*
 * Builds the object through which tiles open their details, change the zone and pick a device.
 * What is shown comes in through `shown` and `zones`; changes go out through `changeView` and the
 * `as` parameter of the address, and come back as new props.
 */
import { useMemo } from "react";
import { useSearchParams } from "react-router";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import type { AppZone } from "../design/AppZone";
import type { ShownDesign } from "../design/useShownDesign";
import type { AppLive } from "../live/AppLive";
import type { AppNav } from "../tiles/TileProps";
import type { ChangeView } from "./useDashView";

interface Page {
  readonly dashboardId: string;
  /** What this person calls it. */
  readonly title: string;
  readonly shown: ShownDesign;
  /** Those that show now. */
  readonly zones: readonly AppZone[];
  readonly live: AppLive;
  readonly changeView: ChangeView;
}

export interface PageNav extends AppNav {
  /** For this visit. Undefined is the design's own device. */
  readonly showAs: (deviceId: string | undefined) => void;
}

/** The same object for as long as it can be: a new one draws every tile again. */
export const useAppNav = ({ dashboardId, title, shown, zones, live, changeView }: Page): PageNav => {
  const [, setQuery] = useSearchParams();
  const { design, viewedAs } = shown;
  return useMemo(() => {
    // Replaces the history entry, so going back does not step through the devices that were tried.
    // Other parameters stay.
    const setAs = (deviceId: string | undefined) =>
      setQuery(
        (query) => {
          if (deviceId === undefined) query.delete("as");
          else query.set("as", deviceId);
          return query;
        },
        { replace: true, preventScrollReset: true },
      );
    return {
      dashboardId,
      viewAs: viewedAs?.id,
      live,
      open: ({ id: widgetId }) =>
        navigateTo(
          pathTo("/appView/:id/widget/:widgetId", {
            id: dashboardId,
            widgetId,
            name: title,
            as: viewedAs?.id,
          }),
        ),
      // Looks through all zones of the design, also those hidden now, whereas `go` accepts only
      // the shown ones.
      zoneOf: (zoneId) => design.zones.find(({ id }) => id === zoneId),
      go(zone) {
        if (!zones.some(({ id }) => id === zone)) return;
        changeView({ zone });
        scrollTo(0, 0);
      },
      // Without variables there is nothing that a device could fill in, so the tap is ignored.
      pick(device) {
        if (design.variables.length === 0) return;
        changeView({ device });
        setAs(undefined);
      },
      showAs(deviceId) {
        // The key must be there although its value is undefined: `useDashView` spreads a change
        // over the old view, and a missing key would leave the picked device in place.
        if (deviceId === undefined) changeView({ device: undefined });
        setAs(deviceId);
      },
    };
  }, [dashboardId, title, design, viewedAs, zones, live, changeView, setQuery]);
};
