import { useQueryClient } from "@tanstack/react-query";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { entryOf } from "@/widgets/form/entryOf";
import { useForm } from "@/widgets/form/useForm";
import { Scene } from "../Scene";
import { SceneApi } from "../SceneApi";

export type SceneDraft = Pick<Scene, "name" | "icon" | "color" | "steps">;

const blank: SceneDraft = { name: "", icon: "home", color: "brand", steps: [] };

/** Throws if a device's numbering can't be loaded: a guess could switch the wrong output. */
const actionsOf = async (scene: SceneDraft, store: DeviceCapsStore) => {
  const capabilities = await Promise.all(
    [...Scene.outputDeviceIds(scene)].map(
      async (id) => [id, (await store.load(id)) ?? DeviceCapabilities.standard] as const,
    ),
  );
  return Scene.toBackendActions(scene, new Map(capabilities));
};

/** A new scene, or the one with this id. */
export const useSceneForm = (id: string | undefined) => {
  const services = useServices();
  const { backend } = services;
  const queries = useQueryClient();
  const bodyOf = async (scene: SceneDraft) => ({
    name: scene.name.trim(),
    icon: scene.icon,
    color: scene.color,
    actions: await actionsOf(scene, DeviceCapsStore.instance(services)),
  });
  return useForm<SceneDraft>({
    about: ["scene", id ?? "new"],
    failed: () => S.scSaveFailed,
    reloads: [SceneApi.key],
    known: id === undefined ? blank : undefined,
    ...entryOf({
      id,
      async list() {
        const scenes = await SceneApi.list(backend);
        // On a slow line, the page would show the former name for seconds after the save.
        queries.setQueryData(SceneApi.key, scenes);
        return scenes;
      },
      draftOf: (scene) => scene,
      save: async (of, scene: SceneDraft) =>
        of === undefined
          ? SceneApi.create(backend, await bodyOf(scene))
          : SceneApi.update(backend, of, await bodyOf(scene)),
    }),
  });
};
