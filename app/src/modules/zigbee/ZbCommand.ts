import { clamp, round } from "@/utils/round";

/** What a gateway is sent with the method "zigbee". */
export type ZbCommand = Readonly<Record<string, string | number>>;

/** The low 8 bits in hexadecimal. */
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

/** How long new devices may join. */
export const joinSeconds = 120;

const clusters = { doorLock: 0x0101, thermostat: 0x0201, fan: 0x0202, color: 0x0300, warning: 0x0502 };
const types = { uint8: 0x20, int16: 0x29, enum8: 0x30 };

/** Levels and hues run from 0 to 254. */
const share = (value: number, whole: number) => round((clamp(value, 0, whole) * 254) / whole);

const control = (id: number, kind: string, fields: ZbCommand): ZbCommand => ({
  action: "control",
  id,
  kind,
  ep: 1,
  ...fields,
});

const zclCmd = (id: number, ep: number, cluster: number, cmd: number, data: string) =>
  control(id, "zclcmd", { ep, cluster, cmd, data });

/** @public Every command that a gateway knows. `id` is its own number for a device. */
export const ZbCommand = {
  permitJoin: () => ({ action: "permit_join", seconds: joinSeconds }),
  permitClose: () => ({ action: "permit_close" }),
  rename: (id: number, name: string) => ({ action: "rename", id, name }),
  remove: (id: number) => ({ action: "remove", id }),

  onOff: (id: number, ep: number, on: boolean) => control(id, "onoff", { ep, cmd: on ? 1 : 0 }),
  setLevelPct: (id: number, percent: number) => control(id, "level", { level: share(percent, 100) }),
  setHue: (id: number, degrees: number) => control(id, "color", { hue: share(degrees, 360), sat: 254 }),
  /** "Move to colour temperature": mireds, then a transition time of 0. */
  setCct: (id: number, kelvin: number) =>
    zclCmd(id, 1, clusters.color, 0x0a, le16(round(1_000_000 / kelvin)) + le16(0)),
  cover: (id: number, move: keyof typeof CoverMove) => control(id, "cover", { cmd: CoverMove[move] }),
  /** The "occupied heating setpoint", in hundredths of a degree. */
  setpoint: (id: number, celsius: number) =>
    control(id, "zclwrite", {
      cluster: clusters.thermostat,
      attr: 0x12,
      type: types.int16,
      data: le16(round(celsius * 100)),
    }),
  lock: (id: number, locked: boolean) => zclCmd(id, 1, clusters.doorLock, locked ? 0 : 1, ""),
  /** "Start warning": burglar tone at its loudest with the strobe, for 10 seconds. All zeros stop it. */
  siren: (id: number, on: boolean) => zclCmd(id, 1, clusters.warning, 0, on ? "170a000000" : "0000000000"),
  fanMode: (id: number, mode: keyof typeof FanMode) =>
    control(id, "zclwrite", { cluster: clusters.fan, attr: 0, type: types.enum8, data: u8(FanMode[mode]) }),

  zclCmd,
  zclWrite: (id: number, ep: number, cluster: number, attr: number, data: string) =>
    control(id, "zclwrite", { ep, cluster, attr, type: types.uint8, data }),
  tuyaDp: (id: number, dpid: number, dptype: number, value: number) =>
    control(id, "tuyadp", { dpid, dptype, data: tuyaHex(dptype, value) }),

  network: (op: "restart" | "factory_reset") => ({ action: "network", op }),
  bind: (src: number, dst: number, cluster: number) => ({
    action: "bind",
    src,
    dst,
    cluster,
    sep: 1,
    dep: 1,
  }),
  sceneRecall: (group: number, scene: number) => ({ action: "scene", op: "recall", group, scene }),
  sceneStore: (id: number, group: number, scene: number) => ({
    action: "scene",
    op: "store",
    id,
    ep: 1,
    group,
    scene,
  }),
  groupAdd: (id: number, group: number) => ({ action: "group", op: "add", id, ep: 1, group }),
  groupRemove: (id: number, group: number) => ({ action: "group", op: "remove", id, ep: 1, group }),
  groupOnOff: (group: number, to: keyof typeof GroupSwitch) => ({
    action: "group",
    op: "onoff",
    group,
    cmd: GroupSwitch[to],
  }),
};
