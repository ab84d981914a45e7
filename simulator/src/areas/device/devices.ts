/*
 * Builds the simulated device fleet and returns it as the `devices` object. Devices come in
 * through `enter`, which completes the record, creates the device against the shared `world` and
 * files it in `all` under its id; demo deliveries and crowd sensors get there by way of `install`.
 * Changes flow back through `world` to the reports, the watch and the three hooks, whose
 * subscribing sides are returned. The routes share the same `all` map, so a device that is added
 * later is in their reach too.
 */
import type { Context } from "hono";
import type { Account, Simulator } from "../../area";
import type { Business } from "../company/company";
import { reach } from "../../entities";
import { createHook } from "../../hook";
import type { People } from "../people/people";
import { commandRoutes } from "./platform/commands";
import { DEMO_FLEET, type Delivery, HISTORY, sensorNumber } from "./demoFleet";
import {
  type Command,
  type Connection,
  createDevice,
  type Device,
  type DeviceRecord,
  type Setup,
  type Shared,
  type World,
} from "./device";
import { deviceRoutes } from "./platform/deviceRoutes";
import { entityQueries } from "./platform/entityQuery";
import { sources } from "./platform/entityQuery/sources";
import { otaPackages } from "./platform/firmware";
import { controlRoutes } from "./local/controlRoutes";
import { createNetwork } from "./local/network";
import { createWatch } from "./watch";
import { deviceProfiles } from "./platform/profiles";
import { createReports } from "./reports";
import { telemetrySocket } from "./platform/socket";
import { telemetryRoutes } from "./platform/telemetryRoutes";

export type { Device } from "./device";

export interface Crowd {
  /** Plain sensors besides the demo devices. */
  devices?: number;
  /** The number of readings that these send in total. */
  readingsPerSecond?: number;
}

/**
 * Derived from the return value, so a member added to `devices` below appears in this type by
 * itself.
 */
export type Devices = ReturnType<typeof devicesArea>["devices"];

/** The company's devices: their records, their readings, and everything that can be requested of them. */
export function devicesArea(
  simulator: Simulator & { people: People; company: Business },
  { devices: crowd = 0, readingsPerSecond = crowd / 10 }: Crowd = {},
) {
  const { clock, random, deviceAnswers, company: business } = simulator;
  const demo = simulator.people.company;
  const all = new Map<string, Device>();
  const reports = createReports(clock);
  const watch = createWatch(clock, all);
  const [commands, shares, connections] = [
    createHook<Command>(),
    createHook<Shared>(),
    createHook<Connection>(),
  ];
  const world: World = {
    clock,
    deviceAnswers,
    // `packages` is declared near the end of this function, so it has to be looked up when the
    // call comes. Passing `packages.firmwareAt` itself would throw here, and so would any call
    // made before that declaration has run.
    firmwareAt: (url, accessToken) => packages.firmwareAt(url, accessToken),
    changed(device) {
      reports.changed(device);
      watch.changed(device);
    },
    commanded: commands.tell,
    shared: shares.tell,
    connected: connections.tell,
  };
  // A device answers in the local network only while it is active and `deviceAnswers` agrees for
  // its id.
  const network = createNetwork(random, ({ active, record }) => active && deviceAnswers(record.id));
  const { profiles, named } = deviceProfiles(simulator, demo.tenantId);

  const enter = (
    sent: Pick<DeviceRecord, "name" | "deviceProfileId"> & Partial<DeviceRecord>,
    setup: Omit<Setup, "record" | "seed"> = {},
  ) => {
    // `sent` is spread last, so its fields win over these defaults; a key that is present but
    // undefined replaces its default as well. An unknown profile gives the type "default".
    const record: DeviceRecord = {
      id: random.uuid(),
      createdTime: clock.now(),
      tenantId: demo.tenantId,
      customerId: "",
      type: profiles.get(sent.deviceProfileId)?.name ?? "default",
      label: "",
      deviceData: { configuration: { type: "DEFAULT" }, transportConfiguration: { type: "DEFAULT" } },
      accessToken: random.uuid().replaceAll("-", "").slice(0, 20),
      ...sent,
    };
    const device = createDevice(world, { ...setup, record, seed: Math.floor(random.between(0, 2 ** 31)) });
    all.set(record.id, device);
    return device;
  };
  // Read once before the fleet is made, as the fixed point from which creation times are counted
  // back.
  const opened = clock.now();
  // `all.size` grows with each device, so every older one is dated a millisecond before the
  // previous: the first at `opened - HISTORY`, the second at one less. A place whose site is
  // unknown leaves the customer empty. `lostFor` counts days, so 2 puts `lostAt` 172,800,000 ms
  // back.
  const install = ({ name, label, type, place, build, lostFor, isNew, every }: Delivery) =>
    enter(
      {
        name,
        label,
        deviceProfileId: named(type).id,
        customerId: demo.sites.find((site) => site.name === place?.site)?.id ?? "",
        // Lists are sorted by it, so it must not depend on how long the making takes.
        createdTime: isNew ? clock.now() : opened - HISTORY - all.size,
      },
      { place, build, every, lostAt: lostFor && clock.now() - lostFor * 86_400_000 },
    );
  // Mobile devices stay out of the local network, and so do the crowd's sensors, which call
  // `install` directly.
  const add = (delivery: Delivery) => {
    const device = install(delivery);
    if (!delivery.isMobile) network.join(device);
    return device;
  };

  for (const delivery of DEMO_FLEET) add(delivery);
  // The milliseconds between two readings of one sensor: 200 sensors with 50 readings per second
  // in total give 4 s, so 4000. By default it is 10,000 for any crowd. Without a crowd the
  // division gives NaN, which the loop below never uses.
  const every = Math.max(1, Math.round((crowd / readingsPerSecond) * 1000));
  for (let number = 1; number <= crowd; number++) install({ ...sensorNumber(number), every });

  const queries = entityQueries(simulator);
  for (const source of sources(all, business)) queries.add(source);

  // The assertion on the return relies on `reach` throwing when there is no record, as for an
  // unknown id.
  const get = (account: Account, id: string) => {
    const device = all.get(id);
    reach(account, device?.record);
    return device!;
  };
  const asked = (request: Context) => get(simulator.caller(request), request.req.param("id") ?? "");
  deviceRoutes(simulator, { devices: all, asked, profiles, customers: business.customers, enter });
  commandRoutes(simulator, asked);
  telemetryRoutes(simulator, all, queries.entity);
  telemetrySocket(simulator, all, reports);
  controlRoutes(network, clock);
  const packages = otaPackages(simulator, named);

  const devices = {
    all,
    /** The device, or a refusal if the caller has no access. */
    get,
    profiles,
    queries,
    /** The device with this platform name, which is on its label. */
    named: (name: string) => [...all.values()].find(({ record }) => record.name === name),
    /** Installs one more, with a month of history and an address in the local network. */
    add,
    network,
    onReading: watch.onReading,
    onCommand: commands.on,
    onShared: shares.on,
    onConnection: connections.on,
  };
  return { devices };
}
