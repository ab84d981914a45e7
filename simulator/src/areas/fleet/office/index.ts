/*
 * Builds one desk and hands it to all the office's routes, while the plan and report routes also
 * receive the alerts, which are returned to the caller as well.
 */
import type { Ground } from "../../../ground";
import type { Plans } from "../plans";
import type { Trackers } from "../trackers";
import { createAlerts } from "./alerts";
import { createDesk } from "./desk";
import { planRoutes } from "./planRoutes";
import { reminderRoutes } from "./reminderRoutes";
import { reportRoutes } from "./reportRoutes";

/** The brand backend's side of the fleet. */
export function createOffice(world: Ground, trackers: Trackers, plans: Plans) {
  const desk = createDesk(world, trackers, plans);
  const alerts = createAlerts(desk);
  planRoutes(desk, alerts);
  reportRoutes(desk, alerts);
  reminderRoutes(desk);
  return { alerts };
}
