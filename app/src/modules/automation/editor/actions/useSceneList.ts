/*
 * Loads the scenes from the backend under SceneApi's own key, unless the caller sets `enabled` to
 * false.
 */
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { SceneApi } from "@/modules/scenes/SceneApi";

export const useSceneList = ({ enabled = true } = {}) => {
  const { backend } = useServices();
  return useLoad({ key: SceneApi.key, load: () => SceneApi.list(backend), enabled });
};
