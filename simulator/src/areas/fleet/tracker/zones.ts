import { isRecord } from "../../../json";
import { type Section, whole } from "../../device/board/part";
import type { LatLng } from "../../town/network";
import { metresBetween } from "../../town/plane";
import { PLACES } from "../places";

export type Zone = Record<string, unknown>;

/** The maximum in one message to a tracker. */
const AT_A_TIME = 3;

/** One around each of the company's places. `dwell_s` is a setting that the app doesn't know. */
export const demoZones = (): Zone[] =>
  Object.entries(PLACES).map(([name, { lat, lng }], index) => ({
    id: index + 1,
    enable: 1,
    name,
    lat,
    lng,
    radius_m: 200 + 50 * (index % 4),
    trigger: 0,
    act_sms: 0,
    sms_num: 0,
    sms_msg: 0,
    flag: 0,
    dwell_s: 30,
  }));

/** The circles that a tracker watches. The first write after a read replaces them; further ones merge by `id`. */
export function zoneStore(first: Zone[], here: () => LatLng) {
  let zones = first;
  let replaces = true;
  const isInside = ({ lat, lng, radius_m }: Zone) =>
    metresBetween({ lat: Number(lat), lng: Number(lng) }, here()) <= Number(radius_m);

  const section: Section = {
    read({ offset, limit }) {
      replaces = true;
      const start = whole(offset);
      const page = zones.slice(start, start + Math.min(whole(limit, AT_A_TIME), AT_A_TIME));
      return { total: zones.length, zones: page.map((zone) => ({ ...zone, inside: isInside(zone) })) };
    },
    write(data) {
      const sent = isRecord(data) ? data.zones : undefined;
      if (!Array.isArray(sent) || sent.length > AT_A_TIME) throw new Error("No zones that fit");
      const merged = [...(replaces ? [] : zones), ...sent.filter(isRecord)];
      zones = [...new Map(merged.map((zone) => [zone.id ?? zone, zone])).values()];
      replaces = false;
    },
  };
  return { section, zones: (): readonly Zone[] => zones };
}
