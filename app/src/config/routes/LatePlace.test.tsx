/*
 * Checks in a real browser that a page which is short while it loads gets its scroll position back
 * once it has grown, and that a touch in the meantime prevents this. Each case scrolls a memory
 * router's page to 1200, leaves it, comes back and loads it again.
 */
import { pause } from "@kestrin/client";
import { useLayoutEffect, useState } from "react";
import { createMemoryRouter, Outlet, RouterProvider, ScrollRestoration } from "react-router";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { LatePlace } from "./LatePlace";

/**
 * Belongs to the `LongPage` mounted last. Coming back mounts a new one, so wait for "Loading"
 * before calling it.
 */
let load: () => void;

const LongPage = () => {
  const [isLoaded, setLoaded] = useState(false);
  // `void` matters: otherwise the effect would return the assigned function, and React would call
  // it as the cleanup.
  useLayoutEffect(() => void (load = () => setLoaded(true)), []);
  return <h1 style={{ height: isLoaded ? 5000 : 20 }}>{isLoaded ? "Tiles" : "Loading"}</h1>;
};

test.each([
  ["stands where people left it", undefined, 1200],
  ["stays where they have taken hold of it", "pointerdown", 0],
])("a page that loads again on the way back %s", async (_, sign, expected) => {
  const shell = (
    <>
      <Outlet />
      <ScrollRestoration />
      <LatePlace />
    </>
  );
  const children = [
    { path: "/", element: <LongPage /> },
    { path: "/detail", element: <h1>Detail</h1> },
  ];
  const router = createMemoryRouter([{ element: shell, children }]);
  show(<RouterProvider router={router} />);
  const title = (name: string) => expect.element(page.getByRole("heading", { name })).toBeInTheDocument();

  await title("Loading");
  load();
  await title("Tiles");
  scrollTo(0, 1200);
  await router.navigate("/detail");
  await title("Detail");
  await router.navigate(-1);
  await title("Loading");
  // Has to come before `load`, while the page is still too short to scroll to 1200.
  if (sign) dispatchEvent(new Event(sign));
  load();
  await title("Tiles");
  // Leaves time for a late scroll, which the second case must show not to happen.
  await pause(100);
  expect(scrollY).toBe(expected);
});
