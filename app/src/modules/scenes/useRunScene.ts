/*
 * Gives buttons an action that runs a scene and tells how it went. The tapped scene's stored
 * actions describe the command, the backend runs it by id, and the two counts of the reply choose
 * the closing sentence.
 */
import { showSnack } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { settingOff } from "@/utils/services/device/Commands";
import { isGone } from "@/utils/services/failure/failureOf";
import type { SceneFace } from "./sceneLooks";

const count = (value: unknown) => {
  const number = read.whole(value ?? 0);
  if (number === undefined) throw new Error("The reply of a run holds no count");
  return number;
};

/** @public Resolves to how many of its actions succeeded. */
export const runScene = async (backend: Pick<KestrinBackend, "post">, id: string) => {
  const { ok, total } = read.objectOrNone(await backend.post(path`/api/scenes/${id}/run`, undefined, "free"));
  return { ok: count(ok), total: count(total) };
};

/**
 * Only the failure needs words. Without the others, the start and a full success pass without a
 * sentence from here.
 */
interface Words {
  readonly begins?: (name: string) => string;
  readonly ran?: (name: string, actions: number) => string;
  readonly failed: (name: string) => string;
}

/** @public For any button that runs a scene. */
export const useRunScene = ({ begins, ran, failed }: Words) =>
  useAction({
    // Built from the actions stored with the scene, so the caller has to pass the whole face and
    // not just an id.
    command: ({ name, actions }: SceneFace) => ({ ...settingOff(actions), name }),
    run({ id, name }, { backend }) {
      if (begins) showSnack(begins(name));
      return runScene(backend, id);
    },
    // With 3 of 5 done the sentence speaks of 2 that didn't respond. Equal counts, 0 of 0
    // included, count as a full run.
    done: ({ ok, total }, { name }) => (ok < total ? S.scNoResponse(name, total - ok) : ran?.(name, ok)),
    // A scene that no longer exists gets its own words, whatever the button passed in.
    failed: (error, { name }) => (isGone(error) ? S.cwGoneAny : failed(name)),
  });
