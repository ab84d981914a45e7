import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { cameraKeys, CamerasApi } from "./CamerasApi";

export const useCameras = () => {
  const { backend } = useServices();
  return useLoad({ key: cameraKeys.list, load: () => CamerasApi.list(backend) });
};
