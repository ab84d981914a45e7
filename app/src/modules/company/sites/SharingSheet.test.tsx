/*
 * Opens the sharing sheet over a fake backend whose first read fails and whose next one returns a
 * dashboard with one site more than the listed copy. What is saved must build on the later read.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { showWith } from "@/core/context/testing";
import { showSharing } from "./SharingSheet";
import { SiteDashboard, SitesView } from "./Site";

test("sharing a dashboard keeps the sites that somebody else has added since the page was loaded", async () => {
  const listed = { id: "energy", title: "Energy", siteIds: ["Plant"] };
  const stored = { ...listed, siteIds: ["Plant", "Lodge"] };
  // Refuses until the mock is given an answer below, which holds the sheet in its failed state: a
  // retry button, and no saving.
  const get = vi.fn().mockRejectedValue(new Error("refused"));
  const put = vi.fn().mockResolvedValue({});
  showWith({ backend: { get, put } });
  const { sites } = SitesView.fromJson({
    sites: ["Plant", "Barn", "Lodge"].map((name) => ({ id: name, name })),
  });
  // Not awaited yet, because it settles only once the sheet is done.
  const answer = showSharing(SiteDashboard.fromJson(listed), sites);
  const button = (name: string) => page.getByRole("button", { name });
  await expect.element(button("Try again")).toBeVisible();
  await expect.element(button("Save")).toBeDisabled();

  get.mockResolvedValue({ dashboards: [stored] });
  await button("Try again").click();
  await page.getByRole("checkbox", { name: "Barn" }).click();
  await button("Save").click();
  expect(await answer).toBeTruthy();
  // Barn is added to the stored Plant and Lodge. Built on the listed copy, the list would be Plant
  // and Barn, and Lodge would be lost.
  expect(put).toHaveBeenCalledExactlyOnceWith("/api/company/sites/dashboards/energy", {
    siteIds: ["Plant", "Lodge", "Barn"],
  });
});
