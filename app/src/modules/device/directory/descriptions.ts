import { attributeKey, EntityData, timeSeriesKey } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { inBatches } from "@/utils/inBatches";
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

/**
 * @public By device id. A device that the platform doesn't show to this user is missing. The capabilities are half of
 * the reply and seldom change, so they aren't requested if all are `known`.
 */
export const fetchDescriptions = async (
  { client, channelNames }: Needs,
  ids: readonly string[],
  known?: ReadonlyMap<string, Description>,
) => {
  if (ids.length === 0) return new Map<string, Description>();
  const before = ids.every((id) => known?.get(id)?.isDescribed) ? known : undefined;
  const { data } = await client.getEntityQueryService().findEntityDataByQuery({
    entityFilter: { type: "entityList", entityType: "DEVICE", entityList: ids },
    pageLink: { pageSize: ids.length, page: 0 },
    entityFields: [],
    latestValues: [
      ...["active", "lastActivityTime", ...(before ? [] : ["device_info"])].map(attributeKey),
      ...shownKeys.map(timeSeriesKey),
    ],
  });
  const found = new Map(
    data.map((row) => {
      const { id } = row.entityId;
      const capabilities = before?.get(id)?.capabilities;
      return [id, { ...descriptionOf(row), ...(capabilities && { capabilities }) }];
    }),
  );
  // Loads the "ask first" marks ahead, so that a tap on a switch needn't wait for them.
  const switches = [...found].filter(([, one]) => outputCount(one) > 0).map(([id]) => id);
  void channelNames.load(switches).catch(() => undefined);
  return found;
};

/** Of one device. Rows that come into view together share a request. */
export const fetchDescription = inBatches((needs: Needs, ids) => fetchDescriptions(needs, ids));
