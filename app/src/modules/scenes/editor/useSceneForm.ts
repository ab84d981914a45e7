import { useEffect, useEffectEvent } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { useKeptDraft } from "@/widgets/form/useKeptDraft";
import { saveOver } from "@/widgets/form/saveOver";
import { useSavePage } from "@/widgets/form/useSavePage";
import { useUnsavedGuard } from "@/widgets/form/useUnsavedGuard";
import { Scene } from "../Scene";
import { SceneApi } from "../SceneApi";

type Form = Omit<Scene, "id" | "deviceIds">;

interface Draft {
  /** What the form started from; none for a new scene. */
  readonly opened?: Scene | undefined;
  readonly form: Form;
}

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

/** What people have made of a scene and not saved yet. */
export const useSceneDraft = (id = "new") => useKeptDraft<Draft>(`scene ${id}`);

/** The form and its save. It stays as it is until the backend has taken it, also when the phone ends the app. */
export function useSceneForm(scene: Scene | undefined) {
  const services = useServices();
  const first: Draft = { opened: scene, form: scene ?? blank };
  const [draft, changeDraft] = useSceneDraft(scene?.id);
  const { opened, form } = draft ?? first;
  const { release } = useUnsavedGuard(draft !== undefined);
  const leave = useEffectEvent(() => changeDraft(() => undefined));
  useEffect(() => () => leave(), []);

  const { saving, problem, save } = useSavePage(() => S.scSaveFailed, {
    list: "/smart",
    onSaved: release,
    reloads: [SceneApi.key],
    adds: opened ? undefined : form,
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
    if (!opened) return create(form);
    return saveOver<Form, unknown>({
      before: opened,
      edited: form,
      read: async () => (await SceneApi.list(backend)).find(({ id }) => id === opened.id),
      write: async (merged) => SceneApi.update(backend, opened.id, await bodyOf(merged)),
      saveAsNew: create,
    });
  };

  return {
    form,
    change: (change: Partial<Form>) =>
      changeDraft((held = first) => ({ ...held, form: { ...held.form, ...change } })),
    isSaving: saving,
    problem,
    save: () => save(send),
  };
}
