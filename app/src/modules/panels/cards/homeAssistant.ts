/*
 * Reads the replies about Home Assistant and the bridge, and turns them into the lines of the
 * card. The two readers fill in missing fields, and the text functions take only the states they
 * return. In both texts the checks go from the most basic obstacle to the normal case, so their
 * order decides what the user is told.
 */
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { integer, members, text } from "../rpc/readers";

export type HaState = ReturnType<typeof haStateFrom>;
export type BridgeState = ReturnType<typeof bridgeStateFrom>;

/**
 * Without a mode there is taken to be no Home Assistant, which is also how a null reply is read.
 * An update of `core` goes before one of `os`.
 */
export const haStateFrom = (reply: unknown) => {
  const json = read.objectOrNone(reply);
  const [health, updates] = [members(json["health"]), members(json["updates"])];
  return {
    mode: read.asText(json["mode"]) ?? "none",
    reachable: health["reachable"] === true,
    version: text(health["version"]),
    updateTo: read.text(members(updates["core"])["to"] ?? members(updates["os"])["to"]),
    autoUpdate: json["autoUpdate"] === true,
  };
};

export const bridgeStateFrom = (reply: unknown) => {
  const json = read.objectOrNone(reply);
  return {
    enabled: members(json["settings"])["enabled"] === true,
    phase: read.asText(json["phase"]) ?? "off",
    cloud: json["cloud"] === true,
    /** False until the platform has accepted the panel as the gateway of these devices. */
    gateway: read.flag(json["gateway"]),
    devices: integer(json["devices"]),
    entities: integer(json["entities"]),
    outboxBytes: integer(members(json["outbox"])["bytes"]),
  };
};

/**
 * Mode "none" has to be checked first: such a panel isn't reachable either and would be reported
 * as not answering.
 */
export const haText = ({ mode, reachable, version }: HaState): string => {
  if (mode === "none") return S.pcHaNone;
  if (!reachable) return S.pcHaNotAnswering;
  return S.pcHaRunning(version || "?", mode === "managed" ? S.pcHaOnPanel : S.pcHaOnNetwork);
};

/**
 * Without an update the missing or empty value itself is returned, so callers can test the result.
 */
export const haUpdateText = ({ updateTo, autoUpdate }: HaState): string | undefined =>
  updateTo && `${S.pcHaUpdate(updateTo)} · ${autoUpdate ? S.pcHaAutoUpdateOn : S.pcHaAutoUpdateOff}`;

export const bridgeLines = ({
  enabled,
  gateway,
  phase,
  devices,
  entities,
  outboxBytes,
}: BridgeState): string[] => {
  // A bridge that is switched off says so, whatever its gateway or phase. Only a gateway of
  // exactly false is reported; undefined goes on to the phase.
  const state = () => {
    if (!enabled) return S.pcHaBridgeOff;
    if (gateway === false) return S.pcHaNotGateway;
    return phase === "running" ? S.pcHaBridgeRunning(devices, entities) : S.pcHaBridgeStarting;
  };
  // Rounded up, so that even a single waiting byte reads as 1 KB and not as 0.
  return outboxBytes > 0 ? [state(), S.pcHaCatchingUp(Math.ceil(outboxBytes / 1024))] : [state()];
};
