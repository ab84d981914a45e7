/*
 * Tells an end-to-end walk how to open the app's pages: as which account, with which values in the
 * address, and for which values of `:page`. `allStops` in stops.ts looks up each pattern here,
 * takes the demo user, one page and no values where an entry says nothing, and calls `values` with
 * the simulator's world once an address is needed. So ids are found in the world at hand, not when
 * this module loads. Patterns in `OpenPattern` must have an entry, or the type check fails; others
 * may be left out.
 */
import type { AccountName, World } from "@kestrin/simulator";
import type { OpenPattern, Pattern } from "../../app/src/utils/paths";
import type { Query } from "../../app/src/utils/requests";
import { configEdits } from "../deviceConfig/edits";

/**
 * Leaving out `values` has a meaning of its own: stops.ts sets `needsSomething` for every entry
 * that has it, even if it returns only constants, as that of `/url/:link` does.
 */
interface Example {
  /** Who opens it: the demo user unless said otherwise. */
  readonly as?: AccountName | "nobody";
  /** The parameters of the address, and its query. */
  readonly values?: (world: World, page?: string) => Query;
  /** The values of `:page`, if the pattern stands for several pages. */
  readonly pages?: readonly string[];
  /** It shows nothing from a server, so no load can fail. */
  readonly loadsNothing?: true;
}

/**
 * Lets entries use the short form `{ loadsNothing }`. As a `const` it can stand for the literal
 * `true`, the only value that the interface takes.
 */
const loadsNothing = true;
/**
 * These entries are shared objects: a change to one reaches every pattern that names it. A pattern
 * that differs spreads it into a new object, as `/devices/device/:id/config` does with
 * `controller`.
 */
const stranger: Example = { as: "nobody", loadsNothing };
const newDevice: Example = { values: () => ({ name: "KESTRIN-7F3A21" }), loadsNothing };
const customer: Example = {
  as: "admin",
  // The patterns that use this have a place for `id` only, so `name` belongs to the query.
  values: ({ people }) => ({ id: people.company.customerId, name: people.company.customerName }),
};
/**
 * If no device has this name, `id` is undefined and nothing fails here, so a device renamed in the
 * simulator shows up only when the address is built or opened.
 */
const controller: Example = { values: ({ devices }) => ({ id: devices.named("KC8-1001")?.record.id }) };
const panel: Example = { values: ({ panels }) => ({ id: panels.hub.id }) };
const vehicle: Example = { values: ({ fleet }) => ({ id: fleet.trackers.named("Truck 1 Chilled").id }) };
/**
 * Also serves `/dashboard`, which has no `:id` in its path.
 */
const standardDashboard: Example = { values: ({ dashboards }) => ({ id: dashboards.named("Energy")?.id }) };

/** How the walk opens a page, where opening its bare address as the demo user isn't enough. */
export const examples: Partial<Record<Pattern, Example>> & Record<OpenPattern, Example> = {
  "/": stranger,
  "/aiVoice": { loadsNothing },
  "/opsAssistant": { loadsNothing },
  "/api/noauth/qr": stranger,
  "/login": stranger,
  "/login/mfaConfigure": { as: "setUp" },
  "/login/mfaConfirm": { as: "secondFactor" },
  "/login/mfaForce": { as: "setUp", loadsNothing },
  "/login/mfaForceSuccess": { values: () => ({ selectedProvider: "TOTP" }), loadsNothing },
  "/login/resetPasswordRequest": stranger,
  "/login/signup": stranger,
  "/login/updateRequired": stranger,
  "/qrCodeScan": stranger,
  "/updateRequired": stranger,

  "/connect": { loadsNothing },
  "/more": { loadsNothing },
  "/services": { loadsNothing },
  "/url/:link": { values: () => ({ link: "https://example.com/" }), loadsNothing },
  "/web": { values: () => ({ path: "/", title: "Web" }) },

  "/devices/device/:id": controller,
  "/devices/device/:id/config": { ...controller, loadsNothing },
  "/devices/device/:id/config/:page": {
    // Each key of `configEdits` becomes a page with a stop of its own, so a new edit there is
    // walked without a change here. An edit that names a device opens that one; an edit without a
    // device opens KC8-1001. The default for `page` is there because its type allows undefined.
    values: ({ devices }, page = "") => ({
      id: devices.named(configEdits[page]?.device ?? "KC8-1001")?.record.id,
    }),
    pages: Object.keys(configEdits),
  },
  "/devices/device/:id/config/meters/energy": controller,
  "/devices/device/:id/config/rules/:slot": {
    // Asks the shared entry for the id and adds the slot, which gives `{ id, slot: 1 }`.
    values: (world) => ({ ...controller.values?.(world), slot: 1 }),
  },
  "/devices/device/:id/control": controller,
  "/devices/device/:id/history": controller,
  "/devices/device/:id/nfc": controller,
  "/devices/device/:id/remote": controller,
  "/devices/device/:id/zigbee": controller,

  "/panels/:id": panel,
  "/panels/:id/home": panel,
  "/panels/:id/plant": panel,

  "/localDevices": { loadsNothing },
  "/localDevices/:id": { ...controller, loadsNothing },
  "/nfcActions": { loadsNothing },

  "/espBleProvisioning": newDevice,
  "/espSoftApProvisioning": newDevice,
  "/provisioningLanding": { loadsNothing },

  "/alarms/alarmDetails/:id": {
    // Takes the first alarm of this type in the order of the map. Without one, `id` is undefined.
    values: ({ alarms }) => ({
      id: [...alarms.all.values()].find(({ type }) => type === "Door left open")?.id,
    }),
  },
  "/alarms/device/:id": {
    values: ({ devices }) => ({ id: devices.named("KT1-4001")?.record.id, name: "Chill room climate" }),
  },

  "/appView/:id": { values: ({ designs }) => ({ id: designs.roomClimate.id }) },
  "/appView/:id/edit": { values: ({ designs }) => ({ id: designs.factoryFloor.id }) },
  "/appView/:id/widget/:widgetId": {
    // The design's id is looked up but the widget's is written out, so the latter doesn't follow a
    // change in the simulator.
    values: ({ designs }) => ({ id: designs.factoryFloor.id, widgetId: "zHall-7" }),
  },
  "/auditLogDetails": { as: "admin" },
  "/auditLogs": { as: "admin" },

  "/automations/edit/:id": {
    values: ({ automations }) => ({ id: automations.named("Chill room too warm")?.id }),
  },

  "/cameras/:id": { values: ({ cameras }) => ({ id: cameras.named("Loading yard").id }) },

  "/company/people/:id/access": { values: ({ people }) => ({ id: people.demo.viewer.id }) },

  "/dashboard": standardDashboard,
  "/dashboard/:id": standardDashboard,
  "/dashboardView/:id": { values: ({ designs }) => ({ id: designs.roomClimate.id }) },
  "/fullscreenDashboard/:id": standardDashboard,

  "/fleet/areas/edit/:id": { values: ({ fleet }) => ({ id: [...fleet.plans.areas.keys()][0] }) },
  "/fleet/areas/new": { loadsNothing },
  "/fleet/routes/edit/:id": { values: ({ fleet }) => ({ id: [...fleet.plans.routes().keys()][0] }) },
  "/fleet/routes/new": { loadsNothing },
  "/fleet/vehicle/:id/alerts": vehicle,
  "/fleet/vehicle/:id/diagnostics": vehicle,
  "/fleet/vehicle/:id/fuel": vehicle,
  "/fleet/vehicle/:id/reminders": vehicle,
  "/fleet/vehicle/:id/report": vehicle,
  "/fleet/vehicle/:id/security": vehicle,
  "/fleet/vehicle/:id/settings": vehicle,
  "/fleet/vehicle/:id/trips": vehicle,
  "/fleet/vehicle/:id/zones": vehicle,
  "/places/:id/downtime": {
    // The id is the customer's, while the name is that of its first site, or undefined if it has
    // none.
    values: ({ people }) => ({ id: people.company.customerId, name: people.company.sites[0]?.name }),
  },

  "/profile/changePassword": { loadsNothing },
  "/profile/edit": { loadsNothing },
  "/about": { loadsNothing },
  "/settings/appLock": { loadsNothing },
  "/settings/doNotDisturb": { loadsNothing },
  "/settings/wallDisplay": { loadsNothing },
  "/support/newTicket": { loadsNothing },
  "/support/ticket/:id": { values: ({ people, tickets }) => ({ id: tickets.of(people.demo.demo)[0]?.id }) },

  "/smart/newScene": { loadsNothing },
  "/smart/scene/:id": { values: ({ scenes }) => ({ id: scenes.named("Closing time")?.id }) },

  "/assets/asset/:id": { values: ({ company }) => ({ id: [...company.assets.keys()][0] }) },
  "/customers": { as: "admin" },
  "/customers/customer/:id": customer,
  "/customers/customer/:id/users": customer,
  "/tenants": { as: "system" },
  "/tenants/tenant/:id": { as: "system", values: ({ people }) => ({ id: people.company.tenantId }) },
  "/users": { as: "admin" },
  "/users/user/:id": { as: "admin", values: ({ people }) => ({ id: people.demo.electrician.id }) },
};
