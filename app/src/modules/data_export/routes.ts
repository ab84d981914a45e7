// Exports a device's readings as CSV or PDF.

import { whoMayOpen } from "@/core/navigation/access";
import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const dataExportPages = {
  "/dataExport": shellPage(
    async () => (await import("./DataExportPage")).DataExportPage,
    whoMayOpen("dataExport"),
  ),
} satisfies FeaturePages;
