/*
 * Opens a panel's console page, handing over its name with the id.
 */
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";

export const openConsole = ({ id, name }: DeviceLite) => navigateTo(pathTo("/panels/:id", { id, name }));
