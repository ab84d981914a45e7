import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { screenshotBytes, text } from "../rpc/readers";
import { rgbFrom } from "../wled/WledFull";

export interface HubRoom {
  readonly id: string;
  readonly name: string;
}

/** The home as it is stored on a panel's hub. */
export interface HubHome {
  readonly rooms: readonly HubRoom[];
  readonly hasPlan: boolean;
}

export interface HubDevice {
  /** The hub's own id, which the platform doesn't know. */
  readonly id: string;
  readonly kind: string;
  readonly name: string;
  readonly room: string;
  readonly icon: string;
  readonly favorite: boolean;
  /** Its place on the floor plan, in fractions of the picture's width and height. */
  readonly plan: { readonly x: number; readonly y: number } | undefined;
}

export type HubChannel = Readonly<ReturnType<typeof readChannel>>;

export type HubLive = Readonly<ReturnType<typeof readLive>>;

export type LiveStates = ReadonlyMap<string, HubLive>;

export const hubHomeFrom = (reply: unknown): HubHome => {
  const { rooms, hasPlan } = read.object(reply);
  return {
    rooms: read.records(rooms, ({ id, name }) => ({ id: text(id), name: text(name) })),
    hasPlan: hasPlan === true,
  };
};

const readPlace = (value: unknown) => {
  const pair = read.list(value);
  const [x, y] = pair.map(read.decimal);
  return pair.length === 2 && x !== undefined && y !== undefined ? { x, y } : undefined;
};

export const hubDevicesFrom = (reply: unknown): HubDevice[] =>
  read.records(reply, (json) => ({
    id: text(json["id"]),
    kind: text(json["kind"]),
    name: text(json["name"]),
    room: text(json["room"]),
    icon: text(json["icon"]),
    favorite: json["favorite"] === true,
    plan: readPlace(json["plan"]),
  }));

const readChannel = (json: JsonObject) => ({
  kind: text(json["kind"]),
  index: read.whole(json["idx"]) ?? 0,
  name: text(json["name"]),
  value: read.decimal(json["v"]) ?? 0,
  /** Percent for a sensor, kWh for a meter. */
  secondValue: read.decimal(json["v2"]),
  unit: text(json["unit"]),
});

const readWledNow = (json: JsonObject) => ({
  on: json["on"] === true,
  brightness: read.whole(json["bri"]) ?? 0,
  color: rgbFrom(read.list(json["color"])),
  effectName: text(json["fxName"]),
});

const readLive = (json: JsonObject) => ({
  online: json["online"] === true,
  error: read.text(json["error"]),
  channels: read.records(json["channels"], readChannel),
  wled: read.records([json["wled"]], readWledNow)[0],
});

export const hubLiveFrom = (reply: unknown): LiveStates =>
  new Map(read.objects(reply).map((json) => [text(json["id"]), readLive(json)]));

/** The reply is the picture itself, or an object with an `image`. */
export const planBytes = (reply: unknown) =>
  screenshotBytes(typeof reply === "string" ? { image: reply } : reply);

/** Devices that are in no room of the home are under `undefined`. */
export const devicesByRoom = (devices: readonly HubDevice[], rooms: readonly HubRoom[]) => {
  const byRoom = new Map<string | undefined, HubDevice[]>(rooms.map(({ id }) => [id, []]));
  for (const device of devices.filter(({ kind }) => kind !== "panel")) {
    const room = byRoom.has(device.room) ? device.room : undefined;
    byRoom.set(room, [...(byRoom.get(room) ?? []), device]);
  }
  return byRoom;
};
