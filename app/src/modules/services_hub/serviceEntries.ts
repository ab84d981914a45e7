/*
 * Decides which services a user gets and in what order. The default list is built first, without
 * the services whose permission check fails, and inOrder then sorts it by the ids that
 * useServiceOrder has read. Those ids are the link between a stored order and this list, so
 * titles, icons, colours and paths can change without disturbing what people have arranged.
 */
import type { User } from "@kestrin/client";
import AssistantIcon from "~icons/material-symbols/assistant-outline-rounded";
import CameraIcon from "~icons/material-symbols/videocam-outline-rounded";
import ConnectIcon from "~icons/material-symbols/hub-outline-rounded";
import EnergyIcon from "~icons/material-symbols/bolt-outline-rounded";
import EnvironmentIcon from "~icons/material-symbols/eco-outline-rounded";
import FleetIcon from "~icons/material-symbols/local-shipping-outline-rounded";
import HomesIcon from "~icons/material-symbols/home-outline-rounded";
import OperationsIcon from "~icons/material-symbols/monitoring-rounded";
import PlansIcon from "~icons/material-symbols/event-repeat-outline-rounded";
import ProductionIcon from "~icons/material-symbols/factory-outline-rounded";
import RecipesIcon from "~icons/material-symbols/science-outline-rounded";
import SecurityIcon from "~icons/material-symbols/shield-outline-rounded";
import SmartIcon from "~icons/material-symbols/wand-stars-outline-rounded";
import WaterIcon from "~icons/material-symbols/water-drop-outline-rounded";
import WorkOrdersIcon from "~icons/material-symbols/build-outline-rounded";
import { settings } from "@/config/settings";
import { Ks, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import type { Path } from "@/utils/paths";
import { KestrinPermissions } from "@/utils/permissions";

export interface ServiceEntry {
  /**
   * Kept in the stored order and used as the tile's React key, so it must be unique and stay the
   * same. A service with a changed id would count as new and go behind those that the user has
   * placed.
   */
  readonly id: string;
  readonly path: Path;
  readonly title: string;
  readonly icon: Icon;
  readonly color: string;
}

const { accent, brandEnd, danger, success, teal, violet, warning } = Ks.palette;

/** The services that a user may open, in the default order. */
export const serviceEntries = (user: User | undefined): ServiceEntry[] => {
  // The user can be undefined and is passed on like that, so the permission check has to cope with
  // it.
  const may = (right: Parameters<typeof KestrinPermissions.page>[1]) => KestrinPermissions.page(user, right);
  const entry = (id: string, title: string, icon: Icon, color: string, path: Path): ServiceEntry => ({
    id,
    path,
    title,
    icon,
    color,
  });
  // The position in this array matters twice: it is what people see before they arrange anything,
  // and it ranks services that are missing from their order.
  return [
    may("energy") && entry("energy", S.egTitle, EnergyIcon, warning, "/energy"),
    entry("water", S.wtTitle, WaterIcon, accent, "/water"),
    entry("environment", S.evTitle, EnvironmentIcon, success, "/environment"),
    entry("cameras", S.camTitle, CameraIcon, violet, "/cameras"),
    entry("homesecurity", S.ckFHomeSecurity, SecurityIcon, danger, "/homeSecurity"),
    entry("homesharing", S.hmTitle, HomesIcon, teal, "/homes"),
    entry("smart", S.rstSmart, SmartIcon, brandEnd, "/smart"),
    may("fleet") && entry("fleet", S.flTitle, FleetIcon, accent, "/fleet"),
    entry("operations", S.opvTitle, OperationsIcon, teal, "/operations"),
    entry("production", S.prdTitle, ProductionIcon, violet, "/production"),
    entry("recipes", S.rcpTitle, RecipesIcon, success, "/recipes"),
    entry("workorders", S.worTitle, WorkOrdersIcon, warning, "/workOrders"),
    entry("maintenance", S.mtpTitle, PlansIcon, teal, "/maintenancePlans"),
    KestrinPermissions.anyAi(user) &&
      entry("assistant", S.rstOpsTitle, AssistantIcon, brandEnd, "/opsAssistant"),
    entry("connect", settings.webAppName, ConnectIcon, accent, "/connect"),
  ].filter((entry) => entry !== false);
};

/** The user's own order. Services that are new to them follow in the default order. */
export const inOrder = <Entry extends { readonly id: string }>(
  entries: readonly Entry[],
  order: readonly string[],
): Entry[] => {
  // Ids that aren't in the order get the place after its end; the -1 of indexOf would put them
  // first. With the order water, energy and the entries energy, water, environment, the places are
  // 1, 0 and 2, which gives water, energy, environment. Stored ids without an entry have no
  // effect.
  const placeOf = ({ id }: Entry) => (order.includes(id) ? order.indexOf(id) : order.length);
  // The sort is stable, so entries with equal places keep their default order, and an empty order
  // changes nothing. The result is a new array; the one passed in stays as it was.
  return entries.toSorted((a, b) => placeOf(a) - placeOf(b));
};
