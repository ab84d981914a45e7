import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { commandOf, isOn } from "./Automation";

type Names = ReadonlyMap<string, string>;

/** The names of the devices, homes and scenes in actions, by id. */
export class AutoNames {
  readonly devices: Names;
  readonly homes: Names;
  readonly scenes: Names;
  /** Stands for an id without a name. */
  readonly unnamed: string;

  constructor(names: { devices?: Names; homes?: Names; scenes?: Names; unnamed: string }) {
    this.devices = names.devices ?? new Map();
    this.homes = names.homes ?? new Map();
    this.scenes = names.scenes ?? new Map();
    this.unnamed = names.unnamed;
  }

  device(id: unknown) {
    return this.devices.get(read.spelled(id)) ?? this.unnamed;
  }

  home(id: unknown) {
    return this.homes.get(read.spelled(id)) ?? this.unnamed;
  }

  scene(id: unknown) {
    return this.scenes.get(read.spelled(id)) ?? this.unnamed;
  }
}

/** In the largest unit that says it exactly: 90 s, 2 min, 90 min, 2 h. */
export const exactDuration = (duration: number): string => {
  const seconds = Math.trunc(duration);
  if (seconds >= 3600 && seconds % 3600 === 0) return S.auDurH(seconds / 3600);
  return seconds >= 60 && seconds % 60 === 0 ? S.auDurM(seconds / 60) : S.auDurS(seconds);
};

export const roughDuration = (duration: number): string => {
  const seconds = Math.trunc(duration);
  if (seconds >= 3600) return S.auDurH(Math.round(seconds / 3600));
  return seconds >= 60 ? S.auDurM(Math.round(seconds / 60)) : S.auDurS(seconds);
};

export const securityModeWords = (mode: string): string => {
  if (mode === "off") return S.secModeOff;
  if (mode === "home") return S.secModeHome;
  if (mode === "night") return S.secModeNight;
  return mode === "away" ? S.secModeAway : mode;
};

const commandWords = (action: JsonObject, device: string) => {
  const params = read.object(action["params"]);
  const { index = 1, value } = params;
  const command = commandOf(action);
  if (command === "dac") return S.auStepSetpoint(device, read.spelled(value));
  if (command === "siren") return S.auStepSiren(device);
  const output = read.spelled(index ?? 1);
  return isOn(params) ? S.auStepOn(device, output) : S.auStepOff(device, output);
};

/** @public One stored action as a sentence. An output has the device's own number here. */
export const actionWords = (
  action: JsonObject,
  names: Pick<AutoNames, "device" | "home" | "scene">,
): string => {
  switch (action["type"]) {
    case "device":
      return commandWords(action, names.device(action["deviceId"]));
    case "notify":
      return S.auStepNotify(read.spelled(action["title"]));
    case "scene":
      return S.auStepScene(names.scene(action["sceneId"]));
    case "delay":
      return S.auStepWait(exactDuration(read.decimal(action["seconds"]) ?? 0));
    case "security": {
      const [home, mode] = [names.home(action["homeId"]), read.spelled(action["mode"])];
      return mode === "off" ? S.auStepDisarm(home) : S.auStepArm(home, securityModeWords(mode));
    }
    default:
      return read.spelled(action["type"]);
  }
};
