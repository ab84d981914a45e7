// Commands typed by hand for one device, sent at once or when it is online again. Timers and schedules are in
// `automation`.

import { whoMayOpen } from "@/core/navigation/access";
import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const schedulerPages = {
  "/scheduler": shellPage(
    async () => (await import("./SchedulerPage")).SchedulerPage,
    whoMayOpen("scheduler"),
  ),
} satisfies FeaturePages;
