import type { Pattern } from "@/utils/paths";

/**
 * Where the settings of this phone, the account, the company and its devices begin, with all that lies below. A wall
 * display with a child lock opens them with its PIN. What is made here stays after whoever made it has left, such as
 * a password, a key or a member.
 */
const beginnings: readonly Pattern[] = [
  // The assistants do whatever they are told.
  "/aiVoice",
  "/alarmEscalation",
  "/appView/:id/edit",
  "/automations/edit/:id",
  "/automations/new",
  "/company",
  "/customers/customer/:id/users",
  "/developer",
  "/devices/device/:id/config",
  "/fleet/vehicle/:id/settings",
  "/integrations",
  "/localUpdate",
  "/login/mfaConfigure",
  "/notificationDelivery",
  "/opsAssistant",
  "/ota",
  "/privacy",
  "/profile/changePassword",
  "/profile/edit",
  "/settings/appLock",
  "/settings/doNotDisturb",
  "/settings/wallDisplay",
  "/smart/newScene",
  "/smart/scene/:id",
  "/twoStep",
  "/users",
  // What the web application deletes, the app doesn't hear of.
  "/web",
];

export const isSettingPage = (pattern: string): boolean =>
  beginnings.some((beginning) => pattern === beginning || pattern.startsWith(`${beginning}/`));
