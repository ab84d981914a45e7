import { useEffect, useEffectEvent, useState } from "react";
import { showSnack } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { fleetKeys } from "../data/FleetRepository";
import type { FleetView, OverlayRequest } from "../useFleetView";

interface Options<Item> {
  readonly load: (request: OverlayRequest) => Promise<readonly Item[]>;
  /** With fewer there is nothing to show. */
  readonly least: number;
  readonly nothing: string;
  readonly failed: string;
  readonly freshFor: number;
  readonly onShown: (items: readonly Item[]) => void;
}

/** The trip or the zones that were last asked for. The answer to an earlier request never shows. */
export const useOverlay = <Item>(view: FleetView, name: "trip" | "zones", options: Options<Item>) => {
  const { load, least, nothing, failed, freshFor, onShown } = options;
  const request = view[name];
  const { data, error } = useLoad({
    key: fleetKeys.of(request?.id ?? "", "overlay", name, request?.at),
    load: () => load(request!),
    enabled: request !== undefined,
    freshFor,
    // Only on request: each answer moves the map, and the zones come from the tracker itself.
    every: false,
  });

  // An overlay that was loaded before the map opened doesn't move the camera away from the vehicles.
  const [known] = useState(data);
  const arrived = useEffectEvent((items: readonly Item[] | undefined) => {
    if (!items || items.length < least) {
      showSnack(items ? nothing : failed);
      view.clear(name);
    } else if (items !== known) onShown(items);
  });
  useEffect(() => {
    if (error !== undefined) arrived(undefined);
    else if (data) arrived(data);
  }, [data, error]);

  return { isAsked: request !== undefined, items: data };
};
