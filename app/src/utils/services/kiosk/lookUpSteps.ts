import { objectsIn } from "@/utils/deviceIdsIn";
import * as read from "@/utils/read";
import type { ChannelNamesStore } from "../brand/ChannelNamesStore";
import type { KestrinBackend } from "../brand/KestrinBackend";

export interface StepSources {
  readonly backend: Pick<KestrinBackend, "get">;
  readonly channelNames: ChannelNamesStore;
  /** The number that a device gives its first output. */
  readonly firstOutput: (deviceId: string) => Promise<number>;
}

/** The steps of the scenes that are run. One that nobody knows may do anything. */
const scenesIn = async (backend: StepSources["backend"], steps: unknown) => {
  const ids = objectsIn(steps).flatMap(({ type, sceneId }) => (type === "scene" ? [sceneId] : []));
  if (ids.length === 0) return [];
  const scenes = read.objectsIn(await backend.get("/api/scenes"), "scenes");
  return ids.map((wanted) => read.json(scenes.find(({ id }) => id === wanted)!["actions"]));
};

/** All that stored steps do, those of their scenes too, and the outputs that they switch, whose names are known then. */
export const lookUpSteps = async ({ backend, channelNames, firstOutput }: StepSources, does: unknown) => {
  const steps = [does, await scenesIn(backend, does)];
  const calls = objectsIn(steps).flatMap(({ deviceId, method, params }) => {
    const index = read.whole(read.object(params)["index"]);
    const isOutput = index !== undefined && !/^set(dac|flag)/i.test(String(method));
    return isOutput && typeof deviceId === "string" ? { deviceId, index } : [];
  });
  const devices = calls.map(({ deviceId }) => deviceId);
  await channelNames.load(devices, false);
  const outputs = calls.map(
    async ({ deviceId, index }) => `${deviceId} do${index - (await firstOutput(deviceId)) + 1}`,
  );
  return { steps, outputs: await Promise.all(outputs) };
};
