/*
 * Puts the live state of a hub's devices into words: the label and value of a channel, and the
 * status line of a device. statusOf rules out missing data and silent devices first, and its later
 * steps rely on that.
 */
import { S } from "@/generated/S";
import { percentOf } from "@/utils/lightColor";
import { round } from "@/utils/round";
import { textFamily } from "@/utils/locale/textFamily";
import { hubOn, isOn, switchesOf } from "./channels";
import type { HubChannel, HubDevice, HubLive } from "./HubHome";

/**
 * The size is tested before rounding: 230.4 becomes 230, and 99.96 still gets one decimal and
 * becomes 100.
 */
const short = (value: number) => round(value, Math.abs(value) >= 100 ? 0 : 1);

export const hubReading = ({ kind, value, secondValue, unit }: HubChannel): string => {
  if (kind === "input") return value > 0 ? S.phLocalOn : S.phLocalOff;
  // A second value of 0 counts as missing here, but energy shows it as 0 kWh.
  if (kind === "sensor") return short(value) + (secondValue ? ` · ${short(secondValue)}%` : "");
  if (kind === "energy")
    return `${short(value)} W${secondValue === undefined ? "" : ` · ${short(secondValue)} kWh`}`;
  return `${short(value)} ${unit}`.trim();
};

export const channelLabel = ({ kind, index, name }: HubChannel): string => {
  // Most kinds count from 0, so output 0 is shown as number 1. These two show their index
  // unchanged.
  const number = kind === "wled" || kind === "zigbee" ? index : index + 1;
  return name || `${textFamily(S, "phChan")(kind) ?? kind} ${number}`;
};

export const whySilent = ({ error }: HubLive) => (error === "token" ? S.phLocalBadToken : S.phNotAnswering);

/** The line under a device's name. With `isOld` it is unknown whether the device is still connected. */
export const statusOf = (device: HubDevice, live: HubLive | undefined, isOld = false): string => {
  if (!live) return S.phLocalReading;
  if (!live.online) return whySilent(live);
  if (device.kind === "wled") {
    if (!live.wled?.on) return S.phLocalOff;
    const { brightness, effectName } = live.wled;
    const percent = `${percentOf(brightness)}%`;
    return effectName && effectName !== "Solid" ? `${percent} · ${effectName}` : percent;
  }
  const switches = switchesOf(live);
  // Without switches the connection is all there is to tell, and old data can't confirm it.
  if (switches.length === 0) return isOld ? S.cpUnknown : S.phLocalOnline;
  if (!hubOn(device, live)) return S.phLocalOff;
  return switches.length > 1 ? S.phOnCount(switches.filter(isOn).length) : S.phLocalOn;
};
