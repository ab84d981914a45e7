import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { S } from "@/generated/S";
import { MorePage } from "./MorePage";
import { showShell } from "./testing";

/**
 * The texts of the buttons inside main, in the order of the page; buttons without text are left
 * out.
 */
const titles = () =>
  page
    .getByRole("main")
    .getByRole("button")
    .elements()
    .map((row) => row.textContent)
    .filter(Boolean);

test("the search looks through entries, destinations and devices", async () => {
  // Answers every text with the same pump, so it ends each expected list. A row's text joins title
  // and subtitle: "Lock pump" and "pump" give "Lock pumppump".
  const devices = async () => [{ name: "Lock pump", type: "pump" }];
  showShell([{ path: "*", Component: MorePage }], { path: "/more", devices });
  const search = page.getByRole("searchbox");
  // Capitals make no difference: "LOCK" finds "App lock".
  await search.fill("LOCK");
  await expect.poll(titles).toEqual(["App lock", "Lock pumppump"]);
  // The doubled space does no harm, and "tools" matches although the title "Do not disturb"
  // doesn't contain it.
  await search.fill("tools  do not");
  await expect.poll(titles).toEqual(["Do not disturb", "Lock pumppump"]);
  await search.fill("audit");
  await expect.poll(titles).toEqual(["Audit logs", "Lock pumppump"]);
  for (const name of ["Home sharing", "Scenes", "Scheduler", "Language"]) {
    await search.fill(name);
    await expect.poll(titles).toEqual([name, "Lock pumppump"]);
  }
});

test("a search without a result says so, and people see only what is for them", async () => {
  showShell([{ path: "*", Component: MorePage }], { path: "/more", authority: "SYS_ADMIN" });
  await expect.element(page.getByText("Marketplace")).toBeVisible();
  // These two checks look once and don't wait, so they need the line above, which waits until the
  // entries are there.
  expect(titles()).toContain(S.notifications(2));
  expect(titles()).not.toContain(S.ksPlanUsage);
  await page.getByRole("searchbox").fill("plan & usage");
  await expect.element(page.getByText(S.moreNoMatch("plan & usage"))).toBeVisible();
});

test("a search that fails never passes for one without a result", async () => {
  // An object that the device search reads at each call, so the test can let the server recover
  // midway.
  const servers = { answer: false };
  const devices = async (text: string) => {
    if (!servers.answer) throw new Error("The server had a problem");
    return [{ name: `${text} pump`, type: "pump" }];
  };
  showShell([{ path: "*", Component: MorePage }], { path: "/more", devices });
  const search = page.getByRole("searchbox");
  await search.fill("lock");
  await expect.element(page.getByText(S.swDevicesFailed)).toBeVisible();
  await expect.element(page.getByRole("button", { name: S.lckTitle })).toBeVisible();
  // "lock" still had an entry to show beside the failure. "hall" has none, so here the failure
  // must take the place of the message about no match.
  await search.fill("hall");
  await expect.element(page.getByRole("button", { name: S.lckTitle })).not.toBeInTheDocument();
  await expect.element(page.getByText(S.swDevicesFailed)).toBeVisible();
  servers.answer = true;
  await page.getByRole("button", { name: S.tryAgain }).click();
  await expect.element(page.getByText("hall pump")).toBeVisible();
});

test("while the server looks for a new text, the former one's empty answer doesn't stand for it", async () => {
  // Settled by hand further down, which keeps the search for "hall" pending while the one for
  // "zzz" is answered at once with nothing.
  const answer = Promise.withResolvers<{ name: string; type: string }[]>();
  const devices = (text: string) => (text === "hall" ? answer.promise : Promise.resolve([]));
  showShell([{ path: "*", Component: MorePage }], { path: "/more", devices });
  const search = page.getByRole("searchbox");
  await search.fill("zzz");
  await expect.element(page.getByText(S.moreNoMatch("zzz"))).toBeVisible();
  await search.fill("hall");
  await expect.element(page.getByText(S.moreNoMatchBody)).not.toBeInTheDocument();
  answer.resolve([{ name: "Hall lights", type: "relay" }]);
  await expect.element(page.getByText("Hall lights")).toBeVisible();
});
