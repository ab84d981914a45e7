import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { clamp } from "@/utils/round";
import { cfgInt, cfgStr } from "../frame/values";
import type { Channels, ItemKind } from "./kinds/ItemKind";

/** The channels that rules on a device can use: how many of each kind, their names, and the limits for rules. */
export type Sources = JsonObject;

export const readSources = (reply: JsonObject): Sources =>
  isObject(reply["sources"]) ? reply["sources"] : reply;

export const mostConditions = (sources: Sources) => cfgInt(sources["max_conditions"], 8);

/** For THEN, and as many again for ELSE. */
export const mostActions = (sources: Sources) => cfgInt(sources["max_actions"], mostConditions(sources));

export const isOffered = (sources: Sources, { channels }: ItemKind) =>
  !channels || cfgInt(sources[channels.offeredBy ?? channels.count]) >= 1;

export const channelCount = (sources: Sources, { count }: Channels) =>
  clamp(cfgInt(sources[count], 1), 1, 512);

/** Undefined for a channel that has none. */
export const channelName = (sources: Sources, { names }: Channels, index: number) => {
  const entry = names === undefined ? undefined : read.list(sources[names])[index];
  return cfgStr(isObject(entry) ? entry["name"] : entry) || undefined;
};

/** A channel without a name goes by its number, from 1. */
export const channelLabel = (sources: Sources, channels: Channels, index: number) =>
  channelName(sources, channels, index) ?? String(index + 1);
