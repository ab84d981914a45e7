/*
 * Holds the unfinished state of a new action and turns it into a real one once enough is filled
 * in. A Draft carries the settings of all kinds at once, and actionOf picks those that the chosen
 * kind uses.
 */
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { ActionKind, ShownAction } from "../action";

/** An action in the making. Every value stays when another kind is tried. */
export interface Draft {
  readonly kind: ActionKind;
  readonly device?: DeviceLite;
  readonly index: number;
  readonly on: boolean;
  readonly value: number;
  readonly sirenSeconds: number;
  readonly waitSeconds: number;
  readonly title: string;
  readonly body: string;
  readonly sceneId?: string;
}

export const freshDraft: Draft = {
  kind: "output",
  index: 1,
  on: true,
  value: 50,
  sirenSeconds: 10,
  waitSeconds: 10,
  title: "",
  body: "",
};

/** Undefined while something is missing. */
export const actionOf = (draft: Draft): ShownAction | undefined => {
  // The order matters: waits, notifications and scenes are answered before the device is looked
  // at, since they have none. A title of only spaces counts as missing, but an empty body is
  // accepted.
  const { kind, device, index, on, sceneId } = draft;
  const title = draft.title.trim();
  if (kind === "delay") return { kind, seconds: draft.waitSeconds };
  if (kind === "notify") return title ? { kind, title, body: draft.body.trim() } : undefined;
  if (kind === "scene") return sceneId ? { kind, sceneId } : undefined;
  if (!device) return undefined;
  const target = { deviceId: device.id, deviceName: device.name };
  if (kind === "dac") return { kind, ...target, index, value: draft.value };
  if (kind === "siren") return { kind, ...target, on, seconds: draft.sirenSeconds };
  // Left for output and flag, which both consist of a channel and a state.
  return { kind, ...target, index, on };
};
