import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { S } from "@/generated/S";
import { MorePage } from "./MorePage";
import { showShell } from "./testing";

const titles = () =>
  page
    .getByRole("main")
    .getByRole("button")
    .elements()
    .map((row) => row.textContent)
    .filter(Boolean);

test("the search looks through entries, destinations and devices", async () => {
  const devices = [{ name: "Lock pump", type: "pump" }];
  showShell([{ path: "*", Component: MorePage }], { path: "/more", devices });
  const search = page.getByRole("searchbox");
  await search.fill("LOCK");
  await expect.poll(titles).toEqual(["App lock", "Lock pumppump"]);
  await search.fill("tools  do not");
  await expect.poll(titles).toEqual(["Do not disturb", "Lock pumppump"]);
  await search.fill("audit");
  await expect.poll(titles).toEqual(["Audit logs", "Lock pumppump"]);
});

test("a search without a result says so, and people see only what is for them", async () => {
  showShell([{ path: "*", Component: MorePage }], { path: "/more", authority: "SYS_ADMIN" });
  await expect.element(page.getByText("Marketplace")).toBeVisible();
  expect(titles()).toContain(S.notifications(2));
  expect(titles()).not.toContain(S.ksPlanUsage);
  await page.getByRole("searchbox").fill("plan & usage");
  await expect.element(page.getByText(S.moreNoMatch("plan & usage"))).toBeVisible();
});
