import { isObject, type JsonObject } from "@kestrin/client";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import * as read from "@/utils/read";
import { SceneAction } from "./SceneAction";
import { sceneFace, type SceneFace } from "./sceneLooks";

/** A wait, a notice, or whatever else the app can't edit. It goes back as it came, in its place. */
export interface UneditableStep {
  readonly kind: "kept";
  readonly stored: unknown;
}

export type SceneStep = SceneAction | UneditableStep;

/** @public Things that the brand backend does together, on one tap. */
export interface Scene extends Readonly<SceneFace> {
  /** All that it does, in order. `Scene.actions` gives what goes to devices. */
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
  /** Undefined without an id. Fails where its actions are a text that holds no list. */
  fromBackend(this: void, json: JsonObject): Scene | undefined {
    const face = sceneFace(json);
    return face && { ...face, steps: readSteps(json["actions"]) };
  },

  actions,

  /** Whose capabilities a save needs. An output that was stored goes back as it came, and needs none. */
  outputDeviceIds: (scene: Steps): ReadonlySet<string> =>
    new Set(
      actions(scene).flatMap(({ kind, deviceId, stored }) => (kind === "output" && !stored ? deviceId : [])),
    ),

  toBackendActions: ({ steps }: Steps, capabilities: ReadonlyMap<string, DeviceCapabilities>): unknown[] =>
    steps.map((step) =>
      step.kind === "kept" ? step.stored : SceneAction.toBackendAction(step, capabilities.get(step.deviceId)),
    ),
};
