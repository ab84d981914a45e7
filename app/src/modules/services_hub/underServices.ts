import AutomationsIcon from "~icons/material-symbols/account-tree-outline-rounded";
import type { Viewer } from "@/core/navigation/access";
import { connectEntries } from "./connectEntries";
import { type ServiceEntry, serviceEntries } from "./serviceEntries";
import { smartTabs } from "./smartTabs";

/** @public Every page that the services lead to, those behind another hub too. */
export const underServices = (viewer: Viewer): Pick<ServiceEntry, "path" | "title" | "icon">[] => [
  ...serviceEntries(viewer.user),
  ...smartTabs().map(({ value, label }) => ({ path: value, title: label, icon: AutomationsIcon })),
  ...connectEntries(viewer),
];
