/*
 * Fills the demo user's settings with pins, icons, tags and last-opened times for the demo
 * dashboards. The table is written by title and then rekeyed by id, so the dashboards must have
 * been created before this runs.
 */
import type { Ground } from "../../ground";
import { DAY, MINUTE } from "../device/signals";
import type { Dashboards } from "./dashboards";

/** The demo user's choices for their dashboards: the app stores them in the user settings. */
export function demoChoices({
  clock,
  people,
  userSettings,
  dashboards,
}: Ground & { dashboards: Dashboards }) {
  // Counts back from the simulator's clock, so the choices keep their relative age whenever it
  // starts.
  const ago = (milliseconds: number) => clock.now() - milliseconds;
  const byTitle = {
    "Factory floor": { pinned: true, icon: "factory", color: "#4a6cff", tags: ["Production"] },
    "Harbour plant": { tags: ["Production"], lastOpened: ago(40 * MINUTE) },
    "Room climate": { lastOpened: ago(180 * MINUTE) },
    Energy: { icon: "energy", color: "#ec8a1c", tags: ["Costs"], lastOpened: ago(DAY) },
    "Wash plant": { tags: ["Production"], lastOpened: ago(300 * MINUTE) },
    Workshop: { lastOpened: ago(8 * DAY) },
    "Every tile": { lastOpened: ago(3 * DAY) },
    Company: { lastOpened: ago(4 * DAY) },
    "Wall of readings": { lastOpened: ago(6 * DAY) },
  };
  // Looks up the id that each dashboard was given at creation; titles serve only to find it.
  const entries = Object.entries(byTitle).map(([title, entry]) => [dashboards.named(title)?.id, entry]);
  userSettings.set(people.demo.demo.id, { kestrinDashboards: Object.fromEntries(entries) });
  return {};
}
