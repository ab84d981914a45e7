/*
 * Assembles the brand backend out of the platform's areas. `brandBackend` hands each feature only
 * the areas that it works on, and the result of `entitlements` goes on to the device look-ups and
 * the dashboards. The order of the calls matters, since routes are registered along the way. What
 * other code may need comes back as one object, in which `push`, `errorReports` and `sites` are
 * created last.
 */
import type { Simulator } from "../../area";
import type { Alarms } from "../alarms/alarms";
import type { CompanyArea } from "../company";
import type { Dashboards } from "../dashboards/dashboards";
import type { Devices } from "../devices/devices";
import type { Notifications } from "../notifications";
import type { People } from "../people";
import type { SecondFactor } from "../secondFactor";
import type { Sessions } from "../sessions";
import { channelNames } from "./channelNames";
import { brandDashboards } from "./dashboards";
import { deviceLookups } from "./deviceLookups";
import { deviceSignIn } from "./deviceSignIn";
import { entitlements } from "./entitlements";
import { errorReports } from "./errorReports";
import { estate } from "./estate";
import { gate } from "./gate";
import { push } from "./push";
import { reports } from "./reports";
import { sites } from "./sites";

export interface Platform {
  readonly people: People;
  readonly sessions: Sessions;
  readonly secondFactor: SecondFactor;
  readonly company: CompanyArea;
  readonly devices: Devices;
  readonly alarms: Alarms;
  readonly notifications: Notifications;
  readonly dashboards: Dashboards;
}

/** What every brand feature shares. Features of their own register their routes after this. */
export function brandBackend(simulator: Simulator, platform: Platform) {
  const { people, sessions, secondFactor, company, devices, alarms, notifications, dashboards } = platform;
  const account = gate(simulator, people, secondFactor);
  // Has to exist before `deviceLookups` and `brandDashboards`. Both get this very object, and so
  // does the caller through the returned `entitlements`, which means that they share its state.
  const features = entitlements(simulator, people);
  // Before the look-ups, whose "/api/devices/:id" would take its path.
  const channels = channelNames(simulator, devices);
  deviceLookups(simulator, people, company, devices, alarms, features);
  deviceSignIn(simulator, devices);
  estate(simulator, people, company);
  brandDashboards(simulator, people, dashboards, features);
  reports(simulator, devices);
  return {
    gate: account,
    entitlements: features,
    channelNames: channels.names,
    push: push(simulator, people, notifications, alarms),
    errorReports: errorReports(simulator),
    sites: sites(simulator, people, sessions, devices),
  };
}
