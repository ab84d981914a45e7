import { isObject, type JsonObject } from "@kestrin/client";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import * as read from "@/utils/read";
import { SceneAction } from "./SceneAction";
import { sceneFace, type SceneFace } from "./sceneLooks";

/** A wait, a notification, or another step that the app can't edit. It is saved unchanged, in its place. */
export interface UneditableStep {
  readonly kind: "kept";
  readonly stored: unknown;
}

export type SceneStep = SceneAction | UneditableStep;

/** @public Actions that the brand backend carries out together, on one tap. */
export interface Scene extends Readonly<SceneFace> {
  /** All steps, in order. `Scene.actions` returns those for devices. */
  readonly steps: readonly SceneStep[];
}

const readStep = (stored: unknown): SceneStep =>
  isObject(stored) && stored["type"] === "device" && isObject(stored["params"] ?? {})
    ? SceneAction.fromBackendAction(stored)
    : { kind: "kept", stored };

const readSteps = (actions: unknown) => {
  const list = read.text(actions) === undefined ? read.list(actions) : read.json(actions);
  // Read as empty, it would be saved as empty.
  if (!Array.isArray(list)) throw new Error("The actions of a scene are no list");
  return list.map(readStep);
};

type Steps = Pick<Scene, "steps">;

const actions = ({ steps }: Steps): SceneAction[] => steps.filter((step) => step.kind !== "kept");

/** @public */
export const Scene = {
  /** Undefined without an id. Throws if the actions are a text without a list. */
  fromBackend(this: void, json: JsonObject): Scene | undefined {
    const face = sceneFace(json);
    return face && { ...face, steps: readSteps(json["actions"]) };
  },

  actions,

  /** The devices whose capabilities a save needs. A stored output is saved unchanged, and needs none. */
  outputDeviceIds: (scene: Steps): ReadonlySet<string> =>
    new Set(
      actions(scene).flatMap(({ kind, deviceId, stored }) => (kind === "output" && !stored ? deviceId : [])),
    ),

  toBackendActions: ({ steps }: Steps, capabilities: ReadonlyMap<string, DeviceCapabilities>): unknown[] =>
    steps.map((step) =>
      step.kind === "kept" ? step.stored : SceneAction.toBackendAction(step, capabilities.get(step.deviceId)),
    ),
};
