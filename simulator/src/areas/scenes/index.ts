import { reach, sees } from "../../entities";
import type { Ground } from "../../ground";
import { createScenes, sceneJson } from "./scenes";

export type { Scene, Scenes } from "./scenes";

/** Scenes: what several devices do on one tap. */
export function scenesArea(world: Ground) {
  const { brand, caller, entitlements } = world;
  const scenes = createScenes(world);

  brand.get("/api/scenes", (request) => {
    const account = caller(request);
    const own = [...scenes.all().values()].filter((scene) => sees(account, scene));
    return request.json({ scenes: own.map(sceneJson) });
  });

  brand.post("/api/scenes/:id/run", async (request) => {
    const account = entitlements.demand(caller(request), "device.control");
    return request.json(await scenes.run(reach(account, scenes.all().get(request.req.param("id"))), account));
  });

  return { scenes };
}
