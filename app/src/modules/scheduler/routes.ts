import { whoMayOpen } from "@/core/navigation/access";
import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const schedulerPages = {
  "/scheduler": shellPage(
    async () => (await import("./SchedulerPage")).SchedulerPage,
    whoMayOpen("scheduler"),
  ),
} satisfies FeaturePages;
