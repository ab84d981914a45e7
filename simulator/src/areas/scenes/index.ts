/*
 * Offers the routes to list, create, change, delete and run scenes, on top of the store that
 * createScenes returns. Listing needs only a caller and shows the scenes which that account sees.
 * The other routes demand device control first, and those with an id then look the scene up
 * through reach.
 */
import type { Context } from "hono";
import { bodyOf } from "../../area";
import { reach, sees } from "../../entities";
import type { Ground } from "../../ground";
import { createScenes, readScene, sceneJson } from "./scenes";

export type { Scene, Scenes } from "./scenes";

/** Scenes: actions of several devices with a single tap. */
export function scenesArea(world: Ground) {
  const { brand, caller, entitlements, random } = world;
  const scenes = createScenes(world);
  // People who may change a scene can switch devices with it.
  const controller = (request: Context) => entitlements.demand(caller(request), "device.control");
  const asked = (request: Context) =>
    reach(controller(request), scenes.all().get(request.req.param("id") ?? ""));

  brand.get("/api/scenes", (request) => {
    const account = caller(request);
    const own = [...scenes.all().values()].filter((scene) => sees(account, scene));
    return request.json({ scenes: own.map(sceneJson) });
  });

  brand.post("/api/scenes", async (request) => {
    const { tenantId, customerId, userId: authorId } = controller(request);
    // The owner and author come from the account; readScene passes on none of these from the body.
    const scene = { ...readScene(await bodyOf(request)), id: random.uuid(), tenantId, customerId, authorId };
    scenes.all().set(scene.id, scene);
    return request.json({ scene: sceneJson(scene) }, 201);
  });

  brand.put("/api/scenes/:id", async (request) => {
    // A malformed body throws before anything is assigned, so the stored scene stays whole. Its
    // id, owner and author survive a change.
    const scene = Object.assign(asked(request), readScene(await bodyOf(request)));
    return request.json({ scene: sceneJson(scene) });
  });

  brand.delete("/api/scenes/:id", (request) => request.json({ ok: scenes.all().delete(asked(request).id) }));

  brand.post("/api/scenes/:id/run", async (request) =>
    request.json(await scenes.run(asked(request), caller(request))),
  );

  return { scenes };
}
