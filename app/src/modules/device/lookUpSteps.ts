import type { Services } from "@/core/context/services";
import { objectsIn } from "@/utils/deviceIdsIn";
import * as read from "@/utils/read";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { DeviceCapsStore } from "./DeviceCapsStore";

type Needs = Pick<Services, "backend" | "channelNames" | "client">;

/** The steps of the scenes that are run. Fails for an unknown scene, which may do anything. */
const scenesIn = async (backend: Needs["backend"], steps: unknown) => {
  const ids = objectsIn(steps).flatMap(({ type, sceneId }) => (type === "scene" ? [sceneId] : []));
  if (ids.length === 0) return [];
  const scenes = read.objectsIn(await backend.get("/api/scenes"), "scenes");
  return ids.map((wanted) => read.json(scenes.find(({ id }) => id === wanted)!["actions"]));
};

/**
 * @public All that stored steps do, including those of their scenes, and the outputs that they switch. Loads the
 * names of those outputs too.
 */
export const lookUpSteps = async (needs: Needs, does: unknown) => {
  const { backend, channelNames } = needs;
  const steps = [does, await scenesIn(backend, does)];
  const calls = objectsIn(steps).flatMap(({ deviceId, method, params }) => {
    const index = read.whole(read.object(params)["index"]);
    const isOutput = index !== undefined && !/^set(dac|flag)/i.test(String(method));
    return isOutput && typeof deviceId === "string" ? { deviceId, index } : [];
  });
  const devices = calls.map(({ deviceId }) => deviceId);
  await channelNames.load(devices, false);
  const outputs = calls.map(async ({ deviceId, index }) => {
    const { io_map } = (await DeviceCapsStore.instance(needs).load(deviceId)) ?? DeviceCapabilities.standard;
    return `${deviceId} do${index - io_map.out_base + 1}`;
  });
  return { steps, outputs: await Promise.all(outputs) };
};
