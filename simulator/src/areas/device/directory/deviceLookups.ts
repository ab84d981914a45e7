/*
 * Serves the brand's device lists, single devices and tags. `rowOf` builds the answer for one
 * device from its record, its last signals, its alarms and the company's areas; the list route
 * filters first and builds rows just for the page that was asked for. Tags that people store live
 * in a map here and take precedence over the demo tags.
 */
import { badRequest, bodyOf } from "../../../area";
import { SEVERITIES } from "../../alarm/alarm";
import type { Alarms } from "../../alarm/alarms";
import { availabilityOf } from "../record/uptime";
import type { Device } from "../devices";
import { sees } from "../../../entities";
import type { Ground } from "../../../ground";
import { DEMO_TAGS } from "./demoGroups";

const MOST = 500;

const textOrNull = (value: unknown) => (typeof value === "string" && value ? value : null);

/** A device's abilities, each with the entry of `device_info` that shows it. */
const ABILITIES = {
  out: "output_num",
  dac: "dac_num",
  energy: "energy",
  ir: "ir_enable",
  rf: "rf_enable",
  strip: "wled",
};

/** Null for a device that has never sent its `device_info`. */
const abilitiesOf = ({ attributes, signals }: Device) => {
  const info = attributes.get("device_info")?.value as Record<string, unknown> | undefined;
  const told = Object.entries(ABILITIES).flatMap(([word, entry]) => (info?.[entry] ? [word] : []));
  // Position shows in the signals and not in `device_info`, so a device with a latitude gets a
  // list even if it never sent that attribute.
  if (signals.has("latitude")) return [...told, "gps"];
  return info ? told : null;
};

/** The company's devices in the brand's lists: their place, their state, and what needs attention. */
export function deviceLookups(world: Ground & { alarms: Alarms }) {
  const { brand, caller, clock, devices, alarms, entitlements } = world;
  const { sites } = world.people.company;
  const { assets } = world.company;
  const tags = new Map<string, readonly string[]>();

  const alarmsOf = ({ record }: Device) => {
    const active = [...alarms.all.values()].filter(
      ({ clearTs, originator }) => clearTs === null && originator.id === record.id,
    );
    // The first match wins, so the order of `SEVERITIES` decides which alarm counts as the worst.
    const worst = SEVERITIES.find((severity) => active.some((alarm) => alarm.severity === severity));
    return { active: active.length, worst: worst ?? null };
  };

  /** The areas that a device stands in, from the outermost to its room. */
  const pathOf = ({ record, place }: Device) => {
    const path: { id: string; name: string }[] = [];
    // Areas are matched by name within the same customer, since different sites may use the same
    // room name. Without a match the path stays empty.
    let area = [...assets.values()].find(
      ({ customerId, name }) => customerId === record.customerId && name === place?.room,
    );
    // Climbs from the room to its parents and puts each in front, until a `parentId` leads to no
    // asset.
    for (; area; area = assets.get(area.parentId)) path.unshift({ id: area.id, name: area.name });
    return path;
  };

  const rowOf = (device: Device) => {
    const { record, place, active, signals } = device;
    const { model, firmware, serial } = (device.attributes.get("device_info")?.value ?? {}) as Record<
      string,
      unknown
    >;
    // Null for a device without signals; `read` then gives undefined, and the row shows null.
    const lastActivity = signals.size ? device.lastHeard() : null;
    const read = (key: string) => (lastActivity ? signals.get(key)?.at(lastActivity) : undefined);
    const found = alarmsOf(device);
    // The offline notice needs a device that has been heard before: silent for 59 minutes gives
    // none, 60 minutes gives one. The uptime is hidden while a device is offline, but the last
    // signal strength stays. Stored tags win even when the list is empty, so the demo tags don't
    // return after someone removes them all.
    return {
      id: record.id,
      name: record.name,
      label: textOrNull(record.label),
      type: record.type,
      profile: record.type,
      model: textOrNull(model),
      firmware: textOrNull(firmware),
      serial: textOrNull(serial),
      location: place?.room ?? null,
      site: sites.find(({ id }) => id === record.customerId) ?? null,
      path: pathOf(device),
      can: abilitiesOf(device),
      online: active,
      lastActivity,
      rssi: read("wifi_rssi") ?? null,
      uptimeSec: active ? (read("uptime_s") ?? null) : null,
      availability: availabilityOf(device, clock.now()),
      alarms: found,
      faults: [],
      tags: tags.get(record.id) ?? DEMO_TAGS[record.name] ?? [],
      attention: [
        ...(active || !lastActivity || clock.now() - lastActivity < 3_600_000
          ? []
          : ["Offline for over an hour"]),
        ...(found.worst === "CRITICAL" ? ["Critical alarm"] : []),
        ...(found.worst === "MAJOR" ? ["Major alarm"] : []),
      ],
      installedAt: new Date(record.createdTime).toISOString(),
    };
  };

  brand.get("/api/devices", (request) => {
    const account = caller(request);
    const { status = "all", pageSize = "100", page = "0", siteId, areaId, search = "" } = request.req.query();
    const most = Number(pageSize);
    // An empty page size becomes 0 and is refused here.
    if (!Number.isInteger(most) || most < 1 || most > MOST) throw badRequest("The page size is not valid");
    // Pages count from 0: page 2 with 100 per page starts at the entry with index 200. A page that
    // isn't a number gives NaN, which the next check stops before it is used.
    const first = Number(page) * most;
    if (!/^\d+$/.test(page)) throw badRequest("The page is not valid");
    if (!["all", "online", "offline"].includes(status)) throw badRequest(`Unknown status '${status}'`);
    const text = search.trim().toLowerCase();
    // An empty search matches everything. `areaId` may be any area on the path, so an outer area
    // also finds the devices in its rooms.
    const found = [...devices.all.values()].filter(
      (device) =>
        sees(account, device.record) &&
        (status === "all" || device.active === (status === "online")) &&
        (!siteId || device.record.customerId === siteId) &&
        (!areaId || pathOf(device).some(({ id }) => id === areaId)) &&
        `${device.record.name} ${device.record.label}`.toLowerCase().includes(text),
    );
    // `total` counts all matches, not just this page.
    return request.json({ devices: found.slice(first, first + most).map(rowOf), total: found.length });
  });

  brand.get("/api/devices/:id", (request) =>
    request.json(rowOf(devices.get(caller(request), request.req.param("id")))),
  );

  brand.put("/api/devices/:id/tags", async (request) => {
    const account = caller(request);
    const { record } = devices.get(account, request.req.param("id"));
    entitlements.demand(account, "device.tags");
    const { tags: wanted } = await bodyOf(request);
    if (!Array.isArray(wanted)) throw badRequest("The tags are missing");
    // Trimmed before the duplicates go, so " a", "a" and "" leave just "a".
    const cleaned = [...new Set(wanted.map((tag) => String(tag).trim()))].filter(Boolean);
    tags.set(record.id, cleaned);
    return request.json({ tags: cleaned });
  });
}
