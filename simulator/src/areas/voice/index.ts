import type { Ground } from "../../ground";
import { chatRoutes } from "./chat";
import { linkRoutes } from "./links";
import { modelSite } from "./modelSite";

/** Linked voice assistants, the brand's own assistant, and the site of the speech models. */
export const voiceArea = (world: Ground) => ({
  voice: { links: linkRoutes(world), chats: chatRoutes(world), models: modelSite(world) },
});
