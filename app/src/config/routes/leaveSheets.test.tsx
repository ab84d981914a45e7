import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { KsSheet, modalOf, openLayer, OverlayHost } from "@/config/themes";
import { show } from "@/utils/testing/show";
import { leaveSheetsWithPage } from "./leaveSheets";

const open = (title: string, busy = false) =>
  void openLayer((layer) => (
    <KsSheet {...modalOf(layer, { busy })} title={title}>
      {title}
    </KsSheet>
  ));
const sheet = (name: string) => page.getByRole("dialog", { name });

test("a sheet goes with its page when people go back or a link comes in, unless it is busy", async () => {
  const router = createMemoryRouter([{ path: "*", element: null }], { initialEntries: ["/a", "/b"] });
  const askFromOutside = leaveSheetsWithPage(router);
  show(
    <>
      <RouterProvider router={router} />
      <OverlayHost />
    </>,
  );

  open("Rename");
  await expect.element(sheet("Rename")).toBeVisible();
  await router.navigate("/b?tab=2");
  await router.navigate(-1);
  await expect.element(sheet("Rename")).toBeVisible();
  await router.navigate(-1);
  await expect.element(sheet("Rename")).not.toBeInTheDocument();

  open("Saving", true);
  open("Share");
  await expect.element(sheet("Share")).toBeVisible();
  askFromOutside();
  await router.navigate("/alarm");
  await expect.element(sheet("Share")).not.toBeInTheDocument();
  await expect.element(sheet("Saving")).toBeVisible();
});
