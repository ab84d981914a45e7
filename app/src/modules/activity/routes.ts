// The feed of what has happened: commands, alarms, automation runs. Who changed what is in `audit_log`, and the
// messages to the user are in `notification`.

import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const activityPages = {
  "/activity": shellPage(async () => (await import("./ActivityPage")).ActivityPage),
} satisfies FeaturePages;
