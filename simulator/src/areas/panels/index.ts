import { consoles } from "./console";
import { createPanels, type PanelsGround } from "./panels";

/** The company's wall panels, and one that waits to be linked. */
export function panelsArea(world: PanelsGround) {
  const panels = createPanels(world);
  consoles(world, panels);
  return { panels };
}
