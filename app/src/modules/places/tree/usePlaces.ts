/*
 * Loads the estate and polls its live states, then derives the page's outlines and trees. The
 * outlines depend on the estate alone, so a keystroke or a toggle rebuilds only the trees. Live
 * polling stays off until the estate has arrived.
 */
import { useMemo } from "react";
import { useLoad } from "@/core/data/useLoad";
import { useVisitState } from "@/core/navigation/useVisitState";
import { tick } from "@/platform/haptics";
import { toggled } from "@/utils/toggled";
import { PlacesApi, placesKeys } from "../PlacesApi";
import { outlineOf, siteTree } from "./siteTree";

/** The data of the places page, its open branches and its search. */
export const usePlaces = () => {
  const estate = useLoad({ key: placesKeys.estate, load: ({ backend }) => PlacesApi.estate(backend) });
  const places = estate.data;
  const live = useLoad({
    key: placesKeys.live,
    load: ({ backend }) => PlacesApi.liveStates(backend),
    every: 20_000,
    enabled: places !== undefined,
  });

  const [query, setQuery] = useVisitState("query", "");
  // Until people choose, a single site is open.
  const [chosen, setChosen] = useVisitState<readonly string[] | undefined>("open", undefined);
  // Only undefined brings in the default. An empty list counts as a choice, so a single site that
  // people have closed stays closed.
  const opened = useMemo(
    () => new Set(chosen ?? (places?.sites.length === 1 ? places.sites.map(({ id }) => id) : [])),
    [chosen, places],
  );

  const outlines = useMemo(
    () => places?.sites.map((site) => outlineOf(site, places.devices)) ?? [],
    [places],
  );
  const trees = useMemo(
    () => outlines.flatMap((outline) => siteTree(outline, query, opened) ?? []),
    [outlines, query, opened],
  );

  const toggle = (id: string) => {
    tick();
    // Starts from what is shown open, not from the stored choice, so the first toggle also takes
    // the default open site into account.
    setChosen(toggled([...opened], id));
  };
  const reload = async () => {
    await estate.reload();
    // An empty choice becomes undefined again after a reload, so a single site opens once more.
    setChosen((ids) => (ids?.length ? ids : undefined));
    if (places) void live.reload();
  };
  return {
    places,
    sites: { ...estate, data: places?.sites, reload },
    live,
    outlines,
    trees,
    query,
    setQuery,
    toggle,
  };
};
