// The company's sites as a tree of areas, machines and devices, and the downtime of each site. How well a machine works
// is in `production`.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const placesPages = {
  "/places": detailPage(async () => (await import("./tree/PlacesPage")).PlacesPage),
  "/places/:id/downtime": detailPage(async () => (await import("./downtime/DowntimePage")).DowntimePage),
} satisfies FeaturePages;
