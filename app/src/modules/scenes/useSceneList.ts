import { useLoad } from "@/core/data/useLoad";
import { SceneApi } from "./SceneApi";

/** @public */
export const useSceneList = ({ enabled = true } = {}) =>
  useLoad({ key: SceneApi.key, load: ({ backend }) => SceneApi.list(backend), enabled });
