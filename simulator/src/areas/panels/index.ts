import { consoles } from "./console";
import { homes } from "./home";
import { createPanels, NEW_PANEL_CLAIM, type PanelsGround } from "./panels";
import { plants } from "./plant";

/** The company's wall panels, and one that waits to be linked. */
export function panelsArea(world: PanelsGround) {
  const panels = createPanels(world);
  consoles(world, panels);
  homes(world, panels);
  world.controls.get("/newPanel", (request) => request.json({ claim: NEW_PANEL_CLAIM }));
  return { plants: plants(world.clock, panels), panels };
}
