/*
 * Takes the sites sheet through a failed load, a retry and a save against a mocked backend. Saving
 * has to stay disabled until the sites are read, and the write has to leave out the home site.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { openLayer } from "@/config/themes";
import { showWith } from "@/core/context/testing";
import { Person } from "./Person";
import { PersonSitesSheet } from "./PersonSitesSheet";

test("a person's sites are saved only over those that could be read", async () => {
  const sites = ["Plant", "Barn", "Lodge"].map((name) => ({ id: name, name }));
  const people = { kim: { homeSiteId: "Plant", siteIds: ["Plant", "Lodge"] } };
  const get = vi.fn().mockRejectedValue(new Error("refused"));
  const put = vi.fn().mockResolvedValue({});
  showWith({ backend: { get, put } });
  const answer = openLayer((layer) => (
    <PersonSitesSheet layer={layer} person={Person.fromJson({ userId: "kim" })} />
  ));
  const button = (name: string) => page.getByRole("button", { name });
  await expect.element(button("Try again")).toBeVisible();
  await expect.element(button("Save")).toBeDisabled();

  // Replaces the rejection, which would otherwise meet the retry as well.
  get.mockResolvedValue({ sites, people });
  await button("Try again").click();
  await expect.element(page.getByRole("checkbox", { name: "Plant" })).toBeDisabled();
  await page.getByRole("checkbox", { name: "Barn" }).click();
  await button("Save").click();
  expect(await answer).toBeTruthy();
  // Kim starts with Plant and Lodge. Plant is the home site and is filtered out, and ticking Barn
  // adds it at the end: Lodge, Barn.
  expect(put).toHaveBeenCalledExactlyOnceWith("/api/company/users/kim/sites", { siteIds: ["Lodge", "Barn"] });
});
