/*
 * Reads, creates, changes and deletes scenes at the brand backend. Reading turns the rows into
 * `Scene` objects, whereas writing expects actions already in the backend's form, as
 * `Scene.toBackendActions` returns them.
 */
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { Scene } from "./Scene";
import { scenesKey } from "./sceneLooks";

type SceneBody = Pick<Scene, "name" | "icon" | "color"> & { readonly actions: readonly unknown[] };

/** @public */
export const SceneApi = {
  /** The query key of the list. */
  key: scenesKey,

  async list(backend: Pick<KestrinBackend, "get">): Promise<Scene[]> {
    // A scene without an id is left out, but one with unreadable actions fails the whole list.
    return read.records(read.objectsIn(await backend.get("/api/scenes"), "scenes"), Scene.fromBackend);
  },

  create: (backend: KestrinBackend, body: SceneBody) => backend.post("/api/scenes", body),

  update: (backend: KestrinBackend, id: string, body: SceneBody) =>
    backend.put(path`/api/scenes/${id}`, body),

  remove: (backend: KestrinBackend, id: string) => backend.delete(path`/api/scenes/${id}`),
};
