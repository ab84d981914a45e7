import type { Ground } from "../../../ground";
import type { Panels } from "../panels";
import { backups } from "./backups";
import { flows } from "./flows";
import { homeAssistant } from "./homeAssistant";
import { plugins } from "./plugins";
import { screen } from "./screen";

/** All that a panel's console reads and commands. The old hub knows no flows yet. */
export function consoles(world: Ground, panels: Panels) {
  panels.each((panel) => {
    screen(panel);
    if (!panel.hubVersion) return;
    panel.learn(() => ({
      ...homeAssistant(panel),
      ...plugins(panel),
      ...(panel !== panels.old && flows(panel)),
    }));
  });
  backups(world, panels);
}
