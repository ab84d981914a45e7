import { attributeKey, EntityData, timeSeriesKey, type OrvantaClient } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { DeviceCapabilities } from "../DeviceCapabilities";
import { outputCount } from "../outputs";
import type { Description } from "./ListedDevice";

type Needs = Pick<Services, "client" | "channelNames">;

/** What the directory may show of a device: its first output, light or level, or what it measures. */
const shownKeys = ["do1", "light1", "dac1", "temperature", "humidity", "power", "addon1_power"];

const descriptionOf = (row: EntityData): Description => {
  const reported = Object.entries(row.latest.TIME_SERIES ?? {}).filter(([, { value }]) => value);
  return {
    isDescribed: true,
    active: EntityData.attribute(row, "active") === "true",
    activeTs: row.latest.ATTRIBUTE?.["active"]?.ts,
    lastActivity: Number(EntityData.attribute(row, "lastActivityTime")) || undefined,
    capabilities: DeviceCapabilities.tryParse(EntityData.attribute(row, "device_info")),
    readings: Object.fromEntries(reported.map(([key, { ts, value }]) => [key, { ts, value }])),
  };
};

/** By device id. A device that the platform doesn't show to this user is missing. */
export const fetchDescriptions = async ({ client, channelNames }: Needs, ids: readonly string[]) => {
  if (ids.length === 0) return new Map<string, Description>();
  const { data } = await client.getEntityQueryService().findEntityDataByQuery({
    entityFilter: { type: "entityList", entityType: "DEVICE", entityList: ids },
    pageLink: { pageSize: ids.length, page: 0 },
    entityFields: [],
    latestValues: [
      ...["active", "lastActivityTime", "device_info"].map(attributeKey),
      ...shownKeys.map(timeSeriesKey),
    ],
  });
  const found = new Map(data.map((row) => [row.entityId.id, descriptionOf(row)]));
  // A tap on a switch then needn't wait to learn whether it has to ask first.
  const switches = [...found].filter(([, one]) => outputCount(one) > 0).map(([id]) => id);
  void channelNames.load(switches).catch(() => undefined);
  return found;
};

/** Shorter than it takes a row to scroll from where it is drawn into view. */
const gatherFor = 80;
const gathering = new WeakMap<OrvantaClient, { ids: string[]; found: Promise<Map<string, Description>> }>();

/** Of one device. Rows that come into view together share a request. */
export const fetchDescription = async (needs: Needs, id: string): Promise<Description | null> => {
  let batch = gathering.get(needs.client);
  if (!batch) {
    const ids: string[] = [];
    const found = new Promise((resolve) => setTimeout(resolve, gatherFor)).then(() => {
      gathering.delete(needs.client);
      return fetchDescriptions(needs, ids);
    });
    gathering.set(needs.client, (batch = { ids, found }));
  }
  batch.ids.push(id);
  return (await batch.found).get(id) ?? null;
};
