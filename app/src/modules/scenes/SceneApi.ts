import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { Scene } from "./Scene";
import { scenesKey } from "./sceneLooks";

/** @public How many of a scene's actions went through. */
export interface SceneRun {
  readonly ok: number;
  readonly total: number;
}

type SceneBody = Pick<Scene, "name" | "icon" | "color"> & { readonly actions: readonly unknown[] };

const count = (value: unknown) => {
  const number = read.whole(value ?? 0);
  if (number === undefined) throw new Error("The reply of a run holds no count");
  return number;
};

/** @public */
export const SceneApi = {
  /** Of the query that holds the list. */
  key: scenesKey,

  async list(backend: Pick<KestrinBackend, "get">): Promise<Scene[]> {
    return read.records(read.objectsIn(await backend.get("/api/scenes"), "scenes"), Scene.fromBackend);
  },

  async run(backend: Pick<KestrinBackend, "post">, id: string): Promise<SceneRun> {
    const { ok, total } = read.objectOrNone(await backend.post(path`/api/scenes/${id}/run`));
    return { ok: count(ok), total: count(total) };
  },

  create: (backend: KestrinBackend, body: SceneBody) => backend.post("/api/scenes", body),

  update: (backend: KestrinBackend, id: string, body: SceneBody) =>
    backend.put(path`/api/scenes/${id}`, body),

  remove: (backend: KestrinBackend, id: string) => backend.delete(path`/api/scenes/${id}`),
};
