/*
 * Runs a softap set-up in a browser, from the call of a dashboard to the confirmed exit. It
 * follows the secret on its way: kept out of the address and the history state, held in memory
 * while the page is open, and gone once the set-up has ended.
 */
import { RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand";
import { showWith } from "@/core/context/testing";
import { connectRouter } from "@/utils/appRouter";
import { guardedRouter } from "@/widgets/page/testing";
import { handoverFor, setUpDevice } from "./setUpDevice";
import { EspSoftApView } from "./steps/SetUpPage";

test("a dashboard hears how its set-up ended when it is left, and the secrets are forgotten then", async () => {
  const router = guardedRouter([
    { path: "/", element: null },
    { path: "/espSoftApProvisioning", Component: EspSoftApView },
  ]);
  // Has to come before `setUpDevice`, which opens its page through this router.
  connectRouter((path) => router.navigate(path));
  const services = { login: { state: createStore(() => ({ tokenScope: "TENANT_ADMIN" })) } };
  showWith(services, <RouterProvider router={router} />);

  const ended = vi.fn();
  void setUpDevice({ transport: "softap", name: "KESTRIN-1", deviceSecretKey: "4711" }).then(ended);
  await page.getByRole("button", { name: "Ready" }).click();
  await expect.element(page.getByText('Enter the PIN for "KESTRIN-1".')).toBeVisible();
  const { search, state } = router.state.location;
  expect([search, state]).toEqual(["?name=KESTRIN-1", null]);
  // Looks the key up as the page does, by transport and name.
  const key = () => handoverFor("softap", new URLSearchParams(search)).request.deviceSecretKey;

  await router.navigate(-1);
  await expect.element(page.getByText("Exit device provisioning")).toBeVisible();
  // Going back only raises the question: the promise is still pending and the key still there.
  expect([ended.mock.calls, key()]).toEqual([[], "4711"]);
  await page.getByRole("button", { name: "Yes" }).click();
  await expect.poll(() => ended.mock.calls).toEqual([["left"]]);
  // The address has just the name, so nothing brings the key back.
  expect(key()).toBe("");
});
