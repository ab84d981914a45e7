import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import type { Scene } from "./Scene";
import { SceneApi } from "./SceneApi";
import { runWords } from "./sceneWording";

const idOf = ({ id }: Scene) => id;

export function useScenes() {
  const { backend } = useServices();
  const scenes = useLoad({ key: SceneApi.key, load: () => SceneApi.list(backend) });

  const run = useAction({
    idOf,
    run: ({ id }) => SceneApi.run(backend, id),
    done: (outcome, { name }) => runWords(name, outcome),
    failed: S.auRunFailed,
  });

  const remove = useAction({
    idOf,
    atOnce: ({ id }) => scenes.showAtOnce((all) => all.filter((scene) => scene.id !== id)),
    run: ({ id }) => SceneApi.remove(backend, id),
    failed: () => S.scDeleteFailed,
    reloads: [SceneApi.key],
  });

  return { scenes, run, remove };
}
