/*
 * Builds the automation area and connects its routes. Weather and positions come first because the
 * automations are created with them. The demo data comes last and in this order, since the runs
 * look up the demo automations by name.
 */
import type { World } from "./automation";
import { createAutomations } from "./automations";
import { demoAutomations } from "./demoAutomations";
import { demoRuns } from "./demoRuns";
import { createPositions } from "./positions";
import { automationRoutes } from "./routes";
import { runRoutes } from "./runRoutes";
import { swapRoutes } from "./swap";
import { draftRoutes } from "./draft/routes";
import { createWeather } from "./sky";

export type { Automations } from "./automations";

/** Everything that happens automatically: at a time, on a reading, by sun, weather or position. */
export function automationArea(world: World) {
  const weather = createWeather(world);
  const positions = createPositions(world);
  // The automations get a copy of the world with both added; the routes receive the world itself.
  const automations = createAutomations({ ...world, weather, positions });
  automationRoutes(world, automations);
  runRoutes(world, automations);
  swapRoutes(world, automations);
  draftRoutes(world);
  demoAutomations(world, automations);
  demoRuns(world, automations);
  return { automations, weather, positions };
}
