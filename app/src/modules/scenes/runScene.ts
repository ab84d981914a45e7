/*
 * Runs a scene on the backend and reads from the reply how many actions there were and how many
 * succeeded. Both numbers pass the same check.
 */
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** How many of a scene's actions went through. */
export interface SceneRun {
  readonly ok: number;
  readonly total: number;
}

/**
 * A missing or null count is taken as 0, but one that can't be read as a whole number throws.
 */
const count = (value: unknown) => {
  const number = read.whole(value ?? 0);
  if (number === undefined) throw new Error("The reply of a run holds no count");
  return number;
};

/** @public */
export const runScene = async (backend: Pick<KestrinBackend, "post">, id: string): Promise<SceneRun> => {
  const { ok, total } = read.objectOrNone(await backend.post(path`/api/scenes/${id}/run`));
  return { ok: count(ok), total: count(total) };
};
