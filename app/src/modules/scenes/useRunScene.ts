import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { runScene, type SceneRun } from "./runScene";
import type { SceneFace } from "./sceneLooks";

interface Words {
  readonly begins?: (name: string) => string;
  readonly ran?: (name: string, actions: number) => string;
  readonly failed: (name: string) => string;
}

/** @public For a button that runs a scene, wherever it stands. */
export const useRunScene = ({ begins, ran, failed }: Words) => {
  const { backend } = useServices();
  return useAction<SceneFace, SceneRun>({
    idOf: ({ id }) => id,
    command: ({ name, deviceIds }) => ({ to: deviceIds, stops: false, each: true, name }),
    run({ id, name }) {
      if (begins) showSnack(begins(name));
      return runScene(backend, id);
    },
    done: ({ ok, total }, { name }) => (ok < total ? S.scNoResponse(name, total - ok) : ran?.(name, ok)),
    failed: (_, { name }) => failed(name),
  });
};
