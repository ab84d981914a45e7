import { useState } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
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
    const actions = await actionsOf(form, DeviceCapsStore.instance(services));
    const body = { name: form.name.trim(), icon: form.icon, color: form.color, actions };
    await (scene ? SceneApi.update(backend, scene.id, body) : SceneApi.create(backend, body));
  };

  return {
    form,
    change: (change: Partial<Form>) => setForm((before) => ({ ...before, ...change })),
    isSaving: saving,
    problem,
    save: () => save(send),
  };
}
