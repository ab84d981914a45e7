import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import type { Scene } from "./Scene";
import { SceneApi } from "./SceneApi";
import { useRunScene } from "./useRunScene";

export type Scenes = ReturnType<typeof useScenes>;

export function useScenes() {
  const scenes = useLoad({ key: SceneApi.key, load: ({ backend }) => SceneApi.list(backend) });

  const run = useRunScene({
    ran: (name, actions) => S.scRan(name, S.auActions(actions)),
    failed: () => S.auRunFailed,
  });

  const remove = useAction({
    atOnce: ({ id }: Scene) => scenes.showAtOnce((all) => all.filter((scene) => scene.id !== id)),
    run: ({ id }, { backend }) => SceneApi.remove(backend, id),
    failed: () => S.scDeleteFailed,
    reloads: [SceneApi.key],
  });

  return { scenes, run, remove };
}
