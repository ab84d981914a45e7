/*
 * Turns the attributes and latest telemetry that the platform keeps for a panel into one typed
 * status. loadPanelStatus fetches both lists, byKey makes an object of each, and panelStatusFrom
 * reads the fields in whichever form they come. The PanelStatus type follows from what
 * panelStatusFrom returns, so a field added there is in the type at once.
 */
import type { JsonObject, OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { members, text } from "../rpc/readers";

/** Something that a panel can show. */
export interface PanelSource {
  readonly id: string;
  readonly name: string;
}

/** What a panel last reported to the platform. */
export type PanelStatus = ReturnType<typeof panelStatusFrom>;

/**
 * A source without an id is dropped. One without a name shows its id instead.
 */
const readSource = (json: JsonObject): PanelSource | undefined => {
  const id = read.asText(json["id"]);
  if (id === undefined || json["enabled"] === false) return undefined;
  return { id, name: read.asText(json["name"]) ?? id };
};

export const panelStatusFrom = (attributes: JsonObject, latest: JsonObject) => {
  // Only the boolean and the text "true" mean online; anything else, a missing value included,
  // means offline.
  const online = attributes["active"] === true || attributes["active"] === "true";
  // The last readings of an offline panel may be out of date.
  const telemetry = online ? latest : {};
  const info = members(attributes["device_info"]);
  const number = (key: string) => read.numeric(telemetry[key]);
  // hub_uptime_s wins, and uptime_s counts only if the first gives no number. Both are undefined
  // for an offline panel, like the other telemetry, while model, hub version and sources come from
  // attributes and remain.
  return {
    model: read.text(info["model"]),
    hubVersion: read.text(info["hub_version"]),
    isHub: info["hub"] === 1 || info["hub"] === true,
    online,
    lastActivityTime: read.whole(attributes["lastActivityTime"]),
    screen: text(telemetry["screen"]),
    activeSource: text(telemetry["active_source"]),
    uptimeSeconds: read.whole(number("hub_uptime_s") ?? number("uptime_s")),
    ramUsedMb: number("ram_used_mb"),
    ramTotalMb: number("ram_total_mb"),
    cpuPct: number("cpu_pct"),
    outboxKb: number("outbox_kb"),
    sources: read.records(members(attributes["panel_config_current"])["sources"], readSource),
  };
};

/**
 * A key that panelStatusFrom reads must be in this list or in telemetryKeys, or it is not asked
 * for and its field stays empty without an error.
 */
const attributeKeys = ["device_info", "panel_config_current", "active", "lastActivityTime"];
const telemetryKeys = [
  "screen",
  "active_source",
  "ram_used_mb",
  "ram_total_mb",
  "cpu_pct",
  "outbox_kb",
  "hub_uptime_s",
  "uptime_s",
];

/** Read from the platform, so it also works while the panel is offline. */
export const loadPanelStatus = async (client: OrvantaClient, id: string): Promise<PanelStatus> => {
  const service = client.getAttributeService();
  const device = { entityType: "DEVICE", id } as const;
  // If either request fails the whole load fails, so no status is built from half of the data.
  const [attributes, telemetry] = await Promise.all([
    service.getAttributeKvEntries(device, attributeKeys),
    service.getLatestTimeseries(device, telemetryKeys),
  ]);
  return panelStatusFrom(byKey(attributes), byKey(telemetry));
};

const byKey = (entries: readonly { key: string; value: unknown }[]): JsonObject =>
  Object.fromEntries(entries.map(({ key, value }) => [key, value]));
