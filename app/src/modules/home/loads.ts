import { inTime, type JsonObject } from "@kestrin/client";
import { useServices, type Services } from "@/core/context/services";
import { allDevicesKey } from "@/core/data/useAllDevices";
import { useLoad } from "@/core/data/useLoad";
import { useViewer, whoMayOpen } from "@/core/navigation/access";
import { alarmKeys } from "@/modules/alarm/AlarmApi";
import { fetchGravestAlarms } from "@/modules/alarm/gravestAlarms";
import { AutomationApi } from "@/modules/automation/AutomationApi";
import { dashboardsKey } from "@/modules/dashboard/dashboardPaging";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { deviceKey } from "@/modules/device/deviceQueries";
import { Group } from "@/modules/device/directory/groups/Group";
import { GroupApi } from "@/modules/device/directory/groups/GroupApi";
import { fetchAllCapabilities } from "@/modules/device/fetchAllCapabilities";
import { fetchSetTariff } from "@/modules/energy/tariff/Tariff";
import { inBatches } from "@/utils/inBatches";
import * as read from "@/utils/read";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { fetchLatest, latestInBatches, type Latest } from "@/utils/services/brand/fetchLatest";
import { withPresence } from "@/utils/services/brand/fetchOffline";
import { fetchDashboardInfos } from "@/utils/services/brand/lookUps";
import { readingKeys } from "./tiles/readings";

// Each tile loads its own data, so nothing is fetched for tiles that aren't on Home. Nobody pulls down a wall display
// to refresh it, so whatever changes is polled; of thousands of devices only that part.

const minute = 60_000;
const mark = "on the home panel";

/** Extends the key of its subject, so that a change there also makes this stale. */
export const homeKey = (...subject: readonly string[]) => [...subject, mark];

export const isHomeKey = (key: readonly unknown[]) => key.at(-1) === mark;

const storedDevice = ({ id, name, code, type, active }: JsonObject): DeviceLite => ({
  id: String(id),
  name: String(name),
  code: read.text(code),
  type: read.text(type),
  active: active === true,
});

const devicesCopy = { name: "home devices", read: (stored: unknown) => read.records(stored, storedDevice) };

export const useDevices = () =>
  useLoad<readonly DeviceLite[]>({
    key: homeKey(...allDevicesKey),
    load: (services) => fetchDevicesEverywhere(services, { pageSize: 500 }),
    renew: (known, services) => withPresence(services.client, known),
    copy: devicesCopy,
    freshFor: 5000,
  });

const latestOf = latestInBatches(readingKeys);

/** The newest readings of a device, or null. The requests of all tiles are batched into one. */
export const useLatestOf = (deviceId: string) =>
  useLoad({
    key: homeKey("latest", deviceId),
    load: (services) => latestOf(services, deviceId),
    freshFor: 5000,
  });

const capabilitiesOf = inBatches(({ client }: Pick<Services, "client">, ids) =>
  fetchAllCapabilities(client, ids),
);

/** Like `useCapabilities`, in one request for all tiles. */
export const useCapabilitiesOf = (deviceId: string) => {
  const store = DeviceCapsStore.instance(useServices());
  return useLoad({
    key: deviceKey(deviceId, "capabilities"),
    load: async (services) => (await store.load(deviceId, () => capabilitiesOf(services, deviceId))) ?? null,
  });
};

/** The newest readings of all devices. Each row that shows one asks for its own later. */
export const useLatest = () =>
  useLoad<Record<string, Latest>>({
    key: homeKey("latest"),
    load: ({ client }) => fetchLatest(client, readingKeys),
    renew: async (known) => known,
    freshFor: 5000,
  });

/** Loaded lazily, because few people have this tile. */
const fleet = async () => (await import("@/modules/fleet/data/FleetRepository")).FleetRepository;

/** The same vehicles as on the fleet's map. */
export const useVehicles = () =>
  useLoad({
    key: homeKey("vehicles"),
    load: async ({ client }, signal) => (await fleet()).fetchVehicles(client, signal),
    renew: async (known, { client }, signal) => {
      const ids = known.map(({ id }) => id);
      return ids.length > 0 ? (await fleet()).fetchVehicles(client, signal, ids) : known;
    },
    freshFor: 5000,
  });

export const useGroups = (enabled: boolean) =>
  useLoad({
    key: homeKey(...GroupApi.key("groups")),
    load: async ({ backend }) =>
      read.records(read.objectsIn(await backend.get("/api/groups"), "groups"), Group.fromJson),
    every: 5 * minute,
    enabled,
  });

export const useDashboards = (enabled: boolean) =>
  useLoad({
    key: homeKey(...dashboardsKey),
    load: async ({ client }) =>
      (await inTime(fetchDashboardInfos(client), 12_000)).flatMap(({ id, title, image }) =>
        id ? { id: id.id, name: title, image: read.text(image) } : [],
      ),
    every: 5 * minute,
    enabled,
  });

export const useAutomations = () =>
  useLoad({
    key: homeKey(...AutomationApi.key),
    load: async ({ backend }) => (await AutomationApi.list(backend)).automations,
    every: 5 * minute,
  });

export const useActiveAlarms = () =>
  useLoad({
    key: homeKey(...alarmKeys.all),
    async load({ client }) {
      const { data, totalElements: total } = await fetchGravestAlarms(client, 20);
      return { total, gravest: data.at(0) };
    },
    every: minute / 2,
  });

/** Loaded lazily, because few people have this tile. */
const energyWeek = () => import("@/modules/energy/history/fetchEnergyWeek");

export const useEnergyWeek = () =>
  useLoad({
    key: homeKey("energy week"),
    load: async ({ client }, signal) => (await energyWeek()).fetchEnergyWeek(client, undefined, signal),
    renew: async ({ meters }, { client }, signal) =>
      (await energyWeek()).fetchEnergyWeek(client, meters, signal),
    every: 15 * minute,
    freshFor: minute,
  });

/** Undefined for those who may not open the page where it is set. */
export const useSetTariff = () =>
  useLoad({
    key: homeKey("tariff"),
    load: ({ backend, storage }) => fetchSetTariff(backend, storage),
    every: 15 * minute,
    enabled: whoMayOpen("energy")(useViewer()),
  });
