import * as read from "@/utils/read";
import { anyText } from "./fields";

/** The design's name and colour for a value. */
export interface AppState {
  readonly label: string | undefined;
  readonly color: string | undefined;
}

/** Ties a tile to one channel of a device, and to the command that changes it. */
export interface AppBinding {
  /** A device's id, or "var:" and the name of a variable of the design. */
  readonly deviceId: string | undefined;
  readonly deviceName: string | undefined;
  readonly channel: string | undefined;
  /** The key of its reading in `AppLive`. */
  readonly key: string | undefined;
  readonly source: "attribute" | "timeseries";
  readonly rpc: string | undefined;
  readonly index: number | undefined;
  readonly valueType: string | undefined;
  readonly truthy: readonly string[];
  readonly onValue: unknown;
  readonly offValue: unknown;
  readonly states: readonly string[];
  /** A map, since its keys come from devices: one of them may report "constructor". */
  readonly stateMap: ReadonlyMap<string, AppState>;
  readonly scale: number | undefined;
  readonly offset: number | undefined;
  readonly unit: string | undefined;
  readonly decimals: number | undefined;
  readonly transform: readonly unknown[];
  readonly payloadTemplate: string | undefined;
}

export const readingKey = (deviceId: string | undefined, channel: string | undefined): string | undefined =>
  deviceId && channel ? `${deviceId}:${channel}` : undefined;

export const variablePrefix = "var:";

export const isDeviceRef = (text: string | undefined): text is string =>
  !!text && !text.startsWith(variablePrefix);

const wordsIn = (list: unknown) =>
  read
    .list(list)
    .filter((word) => typeof word !== "object")
    .map(String);

const readState = (json: unknown): AppState => {
  const { label, color } = read.object(json);
  return { label: anyText(label), color: read.text(color) };
};

export const AppBinding = {
  /** Anything that is no object gives the empty binding. */
  fromJson(value: unknown): AppBinding {
    const json = read.object(value);
    const [deviceId, channel] = [read.text(json["deviceId"]), read.text(json["channel"])];
    const states = Object.entries(read.object(json["stateMap"]));
    return {
      deviceId,
      deviceName: read.text(json["deviceName"]),
      channel,
      key: readingKey(deviceId, channel),
      source: json["source"] === "attribute" ? "attribute" : "timeseries",
      rpc: read.text(json["rpc"]),
      index: read.integer(json["index"]),
      valueType: read.text(json["valueType"]),
      truthy: wordsIn(json["truthy"]),
      onValue: json["onValue"] ?? undefined,
      offValue: json["offValue"] ?? undefined,
      states: wordsIn(json["states"]),
      stateMap: new Map(states.map(([state, entry]) => [state, readState(entry)])),
      scale: read.decimal(json["scale"]),
      offset: read.decimal(json["offset"]),
      unit: anyText(json["unit"]),
      decimals: read.decimal(json["decimals"]),
      transform: read.list(json["transform"]),
      payloadTemplate: anyText(json["payloadTemplate"]),
    };
  },
};
