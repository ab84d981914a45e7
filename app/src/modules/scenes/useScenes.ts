/*
 * Bundles what a list of scenes needs: the loaded list, an action that runs a scene and one that
 * deletes it. Deleting works on the same list that is returned.
 */
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import type { Scene } from "./Scene";
import { SceneApi } from "./SceneApi";
import { useRunScene } from "./useRunScene";
import { useSceneList } from "./useSceneList";

export type Scenes = ReturnType<typeof useScenes>;

export function useScenes() {
  const scenes = useSceneList();

  const run = useRunScene({
    ran: (name, actions) => S.scRan(name, S.auActions(actions)),
    failed: () => S.auRunFailed,
  });

  const remove = useAction({
    // Takes the scene out of the shown list without waiting for the backend.
    atOnce: ({ id }: Scene) => scenes.showAtOnce((all) => all.filter((scene) => scene.id !== id)),
    run: ({ id }, { backend }) => SceneApi.remove(backend, id),
    failed: () => S.scDeleteFailed,
    reloads: [SceneApi.key],
  });

  return { scenes, run, remove };
}
