/*
 * Crashes one page inside the real navigation and checks that the links still work, that coming
 * back shows the fault again, and that a retry renders the page once its cause is gone.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { S } from "@/generated/S";
import { NavigationPage } from "@/modules/shell/NavigationPage";
import { showShell } from "@/modules/shell/testing";
import { PageFault } from "./PageFault";

test("a page that crashes leaves the navigation alive and can be tried again", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  // A plain variable, not state: changing it renders nothing, so only the retry can bring the page
  // back.
  let isBroken = true;
  const Fragile = () => {
    if (isBroken) throw new Error("a reading without a value");
    return <main>all is well</main>;
  };
  // Each child route has its own boundary, so the fault takes the place of the page alone and
  // `NavigationPage` stays around it.
  const guarded = { ErrorBoundary: PageFault };
  showShell([
    {
      Component: NavigationPage,
      children: [
        { path: "/home", Component: Fragile, ...guarded },
        { path: "/alarms", element: <main>no alarms</main>, ...guarded },
      ],
    },
  ]);
  await expect.element(page.getByText(S.somethingWentWrong)).toBeVisible();
  await page.getByRole("link", { name: "Alarms" }).click();
  await expect.element(page.getByText("no alarms")).toBeVisible();

  await page.getByRole("link", { name: "Home" }).click();
  await expect.element(page.getByText(S.somethingWentWrong)).toBeVisible();
  // Must precede the click, or `Fragile` would throw again on the retry.
  isBroken = false;
  await page.getByRole("button", { name: S.tryAgain }).click();
  await expect.element(page.getByText("all is well")).toBeVisible();
});
