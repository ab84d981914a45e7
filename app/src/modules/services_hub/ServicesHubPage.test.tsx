/*
 * Runs the services page in a browser, with a memory router and storage that lives in memory. The
 * open helper shows the page to a customer user with the given page rights and returns the
 * storage, so that a test can read what was kept. Paths other than the root show Elsewhere, which
 * prints the path and so tells where a tap led.
 */
import { createMemoryRouter, useLocation } from "react-router";
import { RouterProvider } from "react-router/dom";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { inMemory, OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import { connectRouter } from "@/utils/appRouter";
import { ServicesHubPage } from "./ServicesHubPage";

const Elsewhere = () => <p>{useLocation().pathname}</p>;

const open = (pages: Record<string, boolean>, storage = new OvSecureStorage(inMemory())) => {
  const user = { authority: "CUSTOMER_USER", additionalInfo: { kestrinPermissions: { pages } } };
  const services = { storage, login: { state: createStore(() => ({ userLoaded: true, user })) } };
  const router = createMemoryRouter([
    { path: "/", Component: ServicesHubPage },
    { path: "*", Component: Elsewhere },
  ]);
  // The tiles call navigateTo without naming a router, so it has to be tied to this one before the
  // page is used.
  connectRouter((path) => router.navigate(path));
  showWith(services, <RouterProvider router={router} />);
  return storage;
};

/**
 * Only the tiles of ReorderGrid carry data-service, so this finds nothing until reordering has
 * begun.
 */
const names = () => [...document.querySelectorAll("[data-service]")].map((tile) => tile.textContent);

test("people see the services that they may open, and a tap opens one", async () => {
  open({ fleet: true });
  await expect.element(page.getByRole("button", { name: "Fleet" })).toBeVisible();
  expect(page.getByRole("button", { name: "Energy" }).query()).toBeNull();
  await page.getByRole("button", { name: "Work orders" }).click();
  await expect.element(page.getByText("/workOrders")).toBeVisible();
});

test("the order that people make stays, and new services follow it", async () => {
  const storage = open({ energy: true });
  await page.getByRole("button", { name: "Drag to reorder" }).click();
  expect(names().slice(0, 3)).toEqual(["Energy", "Water", "Environment"]);

  // Energy takes index 2, the place of Environment, and the other two move up by one.
  await userEvent.dragAndDrop(
    page.getByRole("button", { name: "Energy" }),
    page.getByRole("button", { name: "Environment" }),
  );
  await vi.waitFor(() => expect(names().slice(0, 3)).toEqual(["Water", "Environment", "Energy"]));
  await page.getByRole("button", { name: "Water" }).click();
  // The click has given Water the focus, so the key reaches its tile and moves it from index 0 to
  // 1.
  await userEvent.keyboard("{ArrowRight}");
  await vi.waitFor(() => expect(names().slice(0, 3)).toEqual(["Environment", "Water", "Energy"]));

  // Storage holds ids, not the titles that the tiles show.
  const order = JSON.parse((await storage.getItem("ks_services_order"))!) as string[];
  expect(order.slice(0, 3)).toEqual(["environment", "water", "energy"]);
});

test("the services show although their order can't be read", async () => {
  const storage = new OvSecureStorage(inMemory());
  // The hook for the order catches this rejection. If it didn't, the order would stay undefined
  // and the page would go on holding its tiles back.
  vi.spyOn(storage, "getItem").mockRejectedValue(new Error("The store can't be read"));
  open({}, storage);
  await expect.element(page.getByRole("button", { name: "Water" })).toBeVisible();
});
