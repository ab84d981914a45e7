/*
 * Describes areas and routes as data, so that one list and one editor can serve both, and builds
 * the query key and the load from that description. The key depends on the name alone, so the
 * list, the editor's lookup in the cache and its reload all reach the same entry.
 */
import AreaIcon from "~icons/material-symbols/hexagon-outline-rounded";
import RouteIcon from "~icons/material-symbols/route-outline";
import { Ks, type Icon } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { fetchAreas, fetchRoutes, type Drawing, type FleetArea, type FleetRoute } from "../data/FleetMeta";

/** What tells areas and routes apart. Their lists and editors are the same otherwise. */
export interface PlanKind<Plan extends Drawing> {
  /** In the backend's addresses. */
  readonly name: "geofences" | "routes";
  /**
   * The pages append `/new` and `/edit/:id` to it, so it must not end with a slash.
   */
  readonly list: "/fleet/areas" | "/fleet/routes";
  readonly fetch: (backend: KestrinBackend) => Promise<Plan[]>;
  readonly icon: Icon;
  readonly color: string;
  /**
   * The editor doesn't let a plan with fewer points be saved.
   */
  readonly leastPoints: number;
}

export const areas: PlanKind<FleetArea> = {
  name: "geofences",
  list: "/fleet/areas",
  fetch: fetchAreas,
  icon: AreaIcon,
  color: Ks.palette.teal,
  leastPoints: 3,
};

export const routes: PlanKind<FleetRoute> = {
  name: "routes",
  list: "/fleet/routes",
  fetch: fetchRoutes,
  icon: RouteIcon,
  color: Ks.palette.violet,
  leastPoints: 2,
};

export const plansKey = ({ name }: PlanKind<Drawing>) => ["fleet", name];

export const usePlans = <Plan extends Drawing>(kind: PlanKind<Plan>) =>
  useLoad({ key: plansKey(kind), load: ({ backend }) => kind.fetch(backend) });

/**
 * 0 reads as entering and 1 as leaving. Any other number, such as the 2 of a new area, is outside
 * the array and falls back to either.
 */
export const triggerLabel = (trigger: number): string => [S.aeEnter, S.aeLeave][trigger] ?? S.fxEither;
