import type { User } from "@kestrin/client";
import AutomationsIcon from "~icons/material-symbols/account-tree-outline-rounded";
import { connectEntries } from "./connectEntries";
import { type ServiceEntry, serviceEntries } from "./serviceEntries";
import { smartTabs } from "./smartTabs";

/** @public Every page that the services lead to, those behind another hub too. */
export const underServices = (user: User | undefined): Pick<ServiceEntry, "path" | "title" | "icon">[] => [
  ...serviceEntries(user),
  ...smartTabs().map(({ value, label }) => ({ path: value, title: label, icon: AutomationsIcon })),
  ...connectEntries(user),
];
