import type { Ground } from "../../ground";
import type { Alarms, Escalations } from "../alarm";
import type { Automations } from "../automation";
import type { Orders } from "../maintenance/orders";
import type { Overrides } from "./overrides";
import type { Recipes } from "./recipes";

/** All that the overview counts and the assistant acts on. */
export type Site = Ground & {
  alarms: Alarms;
  escalations: Escalations;
  automations: Automations;
  workOrders: Orders;
  overrides: Overrides;
  recipes: Recipes;
};
