/*
 * Puts the homes area together. The homes come first because the alarm systems and presence look
 * up members and roles in them, then the routes are registered over all three. The demo data goes
 * in last, as it needs every one of these parts.
 */
import type { Ground } from "../../ground";
import type { Automations } from "../automation";
import type { Positions } from "../automation/positions";
import { demoHomes } from "./demoHomes";
import { createHomes } from "./homes";
import { createPresence } from "./presence";
import { createSecurity } from "./security";
import { securityRoutes } from "./securityRoutes";
import { sharingRoutes } from "./sharingRoutes";

/** Homes: devices shared between accounts, an alarm system for each, and who is there. */
export function homesArea(world: Ground & { automations: Automations; positions: Positions }) {
  const homes = createHomes(world);
  const security = createSecurity(world, homes);
  const presence = createPresence(world, homes);
  sharingRoutes(world, homes);
  securityRoutes(world, homes, security, presence);
  demoHomes(world, homes, security, presence);
  return { homes, security };
}
