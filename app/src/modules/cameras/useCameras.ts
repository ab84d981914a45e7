/*
 * Loads the cameras and the video flag under one key.
 */
import { useLoad } from "@/core/data/useLoad";
import { cameraKeys, CamerasApi } from "./CamerasApi";

export const useCameras = () =>
  useLoad({ key: cameraKeys.list, load: ({ backend }) => CamerasApi.list(backend) });
