import type { Services } from "@/core/context/services";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { LanControlService } from "./LanControlService";

/** Leads to where a device is still switched while the platform is away. Undefined where the way to it isn't known. */
export const wayOnWifi = async (services: Services, id: string) => {
  const lan = LanControlService.instance(services);
  await lan.load();
  return lan.endpoint(id) && (() => navigateTo(pathTo("/localDevices/:id", { id })));
};
