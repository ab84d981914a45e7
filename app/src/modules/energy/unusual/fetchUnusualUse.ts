/*
 * Fetches the report on unusual use and turns its loosely typed JSON into items with known fields.
 * Names come from the report first, and a second request looks up the devices that have none. The
 * two run in order, because the lookup needs the ids from the report.
 */
import type { JsonObject } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import * as read from "@/utils/read";
import { round } from "@/utils/round";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchDevicesAnywhere } from "@/utils/services/brand/fetchDevicesEverywhere";

/** A device that used clearly more yesterday than it usually does. */
export type UnusualUse = NonNullable<ReturnType<typeof readUse>>;
/**
 * Derived from what the function returns, so a field added there reaches the card without a change
 * here.
 */
export type UnusualReport = Awaited<ReturnType<typeof fetchUnusualUse>>;

/**
 * An entry without a device id gives undefined, as the id serves as row key, link and lookup key.
 * Missing amounts become 0.
 */
function readUse(json: JsonObject) {
  const deviceId = read.asText(json["deviceId"]);
  const percentMore = read.decimal(json["percentMore"]);
  if (deviceId === undefined) return undefined;
  return {
    deviceId,
    name: read.text(json["name"]),
    kwh: read.decimal(json["kwh"]) ?? 0,
    usualKwh: read.decimal(json["usualKwh"]) ?? 0,
    extraKwh: read.decimal(json["extraKwh"]) ?? 0,
    extraCost: read.decimal(json["extraCost"]) ?? 0,
    /** None for a device that usually uses next to nothing. */
    percentMore: percentMore === undefined ? undefined : round(percentMore),
  };
}

/** @public Names that the report lacks are looked up, where that can be done. */
export async function fetchUnusualUse(services: Pick<Services, "backend" | "client" | "logger">) {
  // A failure here is not caught and rejects the whole load, unlike one in the lookup of names.
  const reply = await services.backend.get("/api/energy/unusual");
  const currency = read.text(read.object(reply)["currency"]) ?? "INR";
  const items = read.records(read.objectsIn(reply, "items"), readUse);
  // Returning an empty array drops an item, so this filters and picks the id in one pass.
  const unnamed = items.flatMap(({ deviceId, name }) => (name === undefined ? deviceId : []));
  // Names are a nicety: if they can't be loaded, an empty map takes their place and the figures
  // still appear.
  const devices = await fetchDevicesAnywhere(services, unnamed).catch((error: unknown) => {
    services.logger.debug(`unusual use: names not loaded: ${String(error)}`);
    return new Map<string, DeviceLite>();
  });
  // A name may still be undefined after this, and `unusualWords` then shows the device id.
  return {
    currency,
    items: items.map((item) => ({ ...item, name: item.name ?? devices.get(item.deviceId)?.name })),
  };
}
