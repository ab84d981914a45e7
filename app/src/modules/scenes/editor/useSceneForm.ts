import { useState } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { saveOver } from "@/widgets/form/saveOver";
import { useSavePage } from "@/widgets/form/useSavePage";
import { useUnsavedGuard } from "@/widgets/form/useUnsavedGuard";
import { Scene } from "../Scene";
import { SceneApi } from "../SceneApi";

type Form = Omit<Scene, "id">;

const blank: Form = { name: "", icon: "home", color: "brand", steps: [] };

/** Fails where a device's numbering can't be asked for: a guess could switch the wrong output. */
const actionsOf = async (form: Form, store: DeviceCapsStore) => {
  const capabilities = await Promise.all(
    [...Scene.outputDeviceIds(form)].map(
      async (id) => [id, (await store.load(id)) ?? DeviceCapabilities.standard] as const,
    ),
  );
  return Scene.toBackendActions(form, new Map(capabilities));
};

export function useSceneForm(scene: Scene | undefined) {
  const services = useServices();
  const [start] = useState<Form>(scene ?? blank);
  const [form, setForm] = useState(start);
  const { release } = useUnsavedGuard(form !== start);

  const { saving, problem, save } = useSavePage(() => S.scSaveFailed, {
    list: "/smart",
    onSaved: release,
    reloads: [SceneApi.key],
  });

  const send = async () => {
    const { backend } = services;
    const bodyOf = async (edited: Form) => ({
      name: edited.name.trim(),
      icon: edited.icon,
      color: edited.color,
      actions: await actionsOf(edited, DeviceCapsStore.instance(services)),
    });
    const create = async (edited: Form) => SceneApi.create(backend, await bodyOf(edited));
    if (!scene) return create(form);
    return saveOver<Form, unknown>({
      before: start,
      edited: form,
      read: async () => (await SceneApi.list(backend)).find(({ id }) => id === scene.id),
      write: async (merged) => SceneApi.update(backend, scene.id, await bodyOf(merged)),
      saveAsNew: create,
    });
  };

  return {
    form,
    change: (change: Partial<Form>) => setForm((before) => ({ ...before, ...change })),
    isSaving: saving,
    problem,
    save: () => save(send),
  };
}
