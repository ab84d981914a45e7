import { clamp, round } from "@/utils/round";
import { doorLock } from "@/utils/services/kiosk/wantsPin";

/** The parameters of a gateway's method "zigbee". */
type Params = Readonly<Record<string, string | number>>;

export interface ZbCommand {
  readonly params: Params;
  /** What it changes in the network. A later command to the same target replaces the earlier one. */
  readonly to: string;
  readonly stops: boolean;
  /** Never retried: somebody may have reversed it by hand since, which no status shows. */
  readonly once: boolean;
  /** Needs no PIN on a wall display. */
  readonly free: boolean;
}

const u8 = (value: number) => (value & 0xff).toString(16).padStart(2, "0");

/** The low 16 bits, low byte first: 2100 is "3408". */
const le16 = (value: number) => u8(value) + u8(value >> 8);

export const TuyaType = { bool: 1, value: 2, enum: 4, raw: 0 } as const;

/** Unlike the rest of Zigbee, Tuya puts the high byte first. */
const tuyaHex = (dptype: number, value: number) =>
  dptype === TuyaType.value ? (value >>> 0).toString(16).padStart(8, "0") : u8(value);

const CoverMove = { open: 0, close: 1, stop: 2 } as const;
const FanMode = { off: 0, low: 1, medium: 2, high: 3, auto: 5 } as const;
const GroupSwitch = { off: 0, on: 1, toggle: 2 } as const;

/** The target of commands to a group, because a gateway doesn't report which devices are in it. */
export const anyDevice = "zigbee";

export const joinSeconds = 120;

const clusters = { doorLock, thermostat: 0x0201, fan: 0x0202, color: 0x0300, warning: 0x0502 };
const types = { uint8: 0x20, int16: 0x29, enum8: 0x30 };

/** Levels and hues run from 0 to 254. */
const share = (value: number, whole: number) => round((clamp(value, 0, whole) * 254) / whole);

const network = (action: string, fields: Params = {}, to = "", stops = false, once = false): ZbCommand => ({
  params: { action, ...fields },
  to: to || `${action} ${Object.values(fields).join(" ")}`,
  stops,
  once,
  free: false,
});

const raw = (id: number, part: string, kind: string, fields: Params, stops = false, once = false) =>
  network("control", { id, kind, ep: 1, ...fields }, `${anyDevice} ${id} ${part}`, stops, once);

const free = (command: ZbCommand): ZbCommand => ({ ...command, free: true });

const control = (...what: Parameters<typeof raw>) => free(raw(...what));

const zcl = (cluster: number, cmd: number, data: string) => ({ cluster, cmd, data });

/** @public Every command that a gateway knows. `id` is its own number for a device. */
export const ZbCommand = {
  permitJoin: () => network("permit_join", { seconds: joinSeconds }, "joining"),
  permitClose: () => network("permit_close", {}, "joining", true),
  rename: (id: number, name: string) => network("rename", { id, name }),
  remove: (id: number) => network("remove", { id }),

  onOff: (id: number, ep: number, on: boolean) =>
    control(id, `power ${ep}`, "onoff", { ep, cmd: on ? 1 : 0 }, !on),
  setLevelPct: (id: number, percent: number) =>
    control(id, "power 1", "level", { level: share(percent, 100) }, percent === 0),
  setHue: (id: number, degrees: number) =>
    control(id, "colour", "color", { hue: share(degrees, 360), sat: 254 }),
  /** "Move to colour temperature": mireds, then a transition time of 0. */
  setCct: (id: number, kelvin: number) =>
    control(id, "colour", "zclcmd", zcl(clusters.color, 0x0a, le16(round(1_000_000 / kelvin)) + le16(0))),
  /**
   * Opening and closing each reverse the other, also for a door, so both count as a stop. But only "Stop" is retried.
   */
  cover: (id: number, move: keyof typeof CoverMove) =>
    control(id, "cover", "cover", { cmd: CoverMove[move] }, true, move !== "stop"),
  /** The "occupied heating setpoint", in hundredths of a degree. */
  setpoint: (id: number, celsius: number) =>
    control(id, "setpoint", "zclwrite", {
      cluster: clusters.thermostat,
      attr: 0x12,
      type: types.int16,
      data: le16(round(celsius * 100)),
    }),
  lock: (id: number, locked: boolean) =>
    control(id, "lock", "zclcmd", zcl(clusters.doorLock, locked ? 0 : 1, ""), true, true),
  /** "Start warning": burglar tone at its loudest with the strobe, for 10 seconds. All zeros stop it. */
  siren: (id: number, on: boolean) =>
    control(id, "siren", "zclcmd", zcl(clusters.warning, 0, on ? "170a000000" : "0000000000"), !on),
  fanMode: (id: number, mode: keyof typeof FanMode) =>
    control(
      id,
      "fan",
      "zclwrite",
      { cluster: clusters.fan, attr: 0, type: types.enum8, data: u8(FanMode[mode]) },
      mode === "off",
      true,
    ),

  zclCmd: (id: number, ep: number, cluster: number, cmd: number, data: string) =>
    raw(id, `${ep} ${cluster} ${cmd}`, "zclcmd", { ep, ...zcl(cluster, cmd, data) }),
  zclWrite: (id: number, ep: number, cluster: number, attr: number, data: string) =>
    raw(id, `${ep} ${cluster} write ${attr}`, "zclwrite", { ep, cluster, attr, type: types.uint8, data }),
  tuyaDp: (id: number, dpid: number, dptype: number, value: number) =>
    raw(id, `data point ${dpid}`, "tuyadp", { dpid, dptype, data: tuyaHex(dptype, value) }),

  network: (op: "restart" | "factory_reset") => network("network", { op }),
  bind: (src: number, dst: number, cluster: number) => network("bind", { src, dst, cluster, sep: 1, dep: 1 }),
  sceneRecall: (group: number, scene: number) =>
    free(network("scene", { op: "recall", group, scene }, anyDevice)),
  sceneStore: (id: number, group: number, scene: number) =>
    network("scene", { op: "store", id, ep: 1, group, scene }),
  groupAdd: (id: number, group: number) => network("group", { op: "add", id, ep: 1, group }),
  groupRemove: (id: number, group: number) => network("group", { op: "remove", id, ep: 1, group }),
  groupOnOff: (group: number, to: keyof typeof GroupSwitch) =>
    free(network("group", { op: "onoff", group, cmd: GroupSwitch[to] }, anyDevice, to === "off", true)),
};
