/*
 * Builds the form behind the scene editor for a new or an existing scene. The draft starts blank
 * or from the cached list, and a save turns its steps into backend actions by each device's
 * numbering before anything is sent. Afterwards the cached list is given the saved scene.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useServices } from "@/core/context/services";
import { showSaved } from "@/core/data/showSaved";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import * as read from "@/utils/read";
import { entryOf } from "@/widgets/form/entryOf";
import { useForm } from "@/widgets/form/useForm";
import { Scene } from "../Scene";
import { SceneApi } from "../SceneApi";

/**
 * The editable part of a scene; the id stays outside, as a new scene has none.
 */
export type SceneDraft = Pick<Scene, "name" | "icon" | "color" | "steps">;

const blank: SceneDraft = { name: "", icon: "home", color: "brand", steps: [] };

/** Throws if a device's numbering can't be loaded: a guess could switch the wrong output. */
const actionsOf = async (scene: SceneDraft, store: DeviceCapsStore) => {
  // Loads the devices side by side, each id once. A load that gives nothing falls back to the
  // standard numbering, but one that throws rejects the whole, and the save ends before its
  // request.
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
  // Read once, at the first render, so a later reload of the list doesn't replace what the form
  // began with. Undefined if the list isn't cached or lacks the id.
  const [listed] = useState(() =>
    queries.getQueryData<readonly Scene[]>(SceneApi.key)?.find((scene) => scene.id === id),
  );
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
    known: id === undefined ? blank : listed,
    ...entryOf({
      id,
      list: () => SceneApi.list(backend),
      draftOf: (scene) => scene,
      async save(of, scene: SceneDraft) {
        // Awaited before the request, so a scene is never sent with only some of its actions
        // translated.
        const body = await bodyOf(scene);
        const isNew = of === undefined;
        const reply = await (isNew ? SceneApi.create(backend, body) : SceneApi.update(backend, of, body));
        // A created scene takes its entry, and with it the id, from the reply; an update knows its
        // id already.
        const entry = isNew ? read.object(reply)["scene"] : { id: of };
        // The body is spread last so that its values win: a name typed as "Night " is shown as
        // "Night", as it was sent.
        showSaved(queries, SceneApi.key, entry, { ...scene, ...body });
      },
    }),
  });
};
