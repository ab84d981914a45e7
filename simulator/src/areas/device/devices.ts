import type { Context } from "hono";
import type { Account, Simulator } from "../../area";
import type { Business } from "../company/company";
import { reach } from "../../entities";
import type { People } from "../people/people";
import { commandRoutes } from "./platform/commands";
import { DEMO_FLEET, type Delivery, HISTORY, sensorNumber } from "./demoFleet";
import { createDevice, type Device, type DeviceRecord, type Setup } from "./device";
import { deviceRoutes } from "./platform/deviceRoutes";
import { entityQueries } from "./platform/entityQuery";
import { sources } from "./platform/entityQuery/sources";
import { otaPackages } from "./platform/firmware";
import { localNetwork, pairing } from "./local/localNetwork";
import { deviceProfiles } from "./platform/profiles";
import { createReports } from "./reports";
import { telemetrySocket } from "./platform/socket";
import { telemetryRoutes } from "./platform/telemetryRoutes";

export type { Device } from "./device";

export interface Crowd {
  /** Plain sensors besides the demo devices. */
  devices?: number;
  /** What these report together. */
  readingsPerSecond?: number;
}

export type Devices = ReturnType<typeof devicesArea>["devices"];

/** The company's devices: their records, what they measure, and everything that can be asked of them. */
export function devicesArea(
  simulator: Simulator & { people: People; company: Business },
  { devices: crowd = 0, readingsPerSecond = crowd / 10 }: Crowd = {},
) {
  const { clock, random, company: business } = simulator;
  const demo = simulator.people.company;
  const all = new Map<string, Device>();
  const reports = createReports(clock);
  const world = { clock, deviceAnswers: simulator.deviceAnswers, changed: reports.changed };
  const { profiles, named } = deviceProfiles(simulator, demo.tenantId);

  const enter = (
    sent: Pick<DeviceRecord, "name" | "deviceProfileId"> & Partial<DeviceRecord>,
    setup: Omit<Setup, "record" | "seed"> = {},
  ) => {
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
  const install = ({ name, label, type, place, build, lostFor }: Delivery, every?: number) =>
    enter(
      {
        name,
        label,
        deviceProfileId: named(type).id,
        customerId: demo.sites.find((site) => site.name === place.site)?.id ?? "",
        createdTime: clock.now() - HISTORY - all.size,
      },
      { place, build, every, lostAt: lostFor && clock.now() - lostFor * 86_400_000 },
    );

  DEMO_FLEET.forEach((delivery, number) => {
    const { record, attributes } = install(delivery);
    attributes.set("CLIENT_SCOPE", { ks_pair: pairing(record.name, number, random.uuid()) });
  });
  const every = Math.max(1, Math.round((crowd / readingsPerSecond) * 1000));
  for (let number = 1; number <= crowd; number++) install(sensorNumber(number), every);

  const queries = entityQueries(simulator);
  for (const source of sources(all, business)) queries.add(source);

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
  localNetwork(simulator, all);
  otaPackages(simulator, named);

  const devices = {
    all,
    /** The device, or the refusal that the caller deserves. */
    get,
    profiles,
    queries,
    /** The device of this platform name, as it stands on its label. */
    named: (name: string) => [...all.values()].find(({ record }) => record.name === name),
    follow: reports.follow,
  };
  return { devices };
}
