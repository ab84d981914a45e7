/*
 * Checks that two long lists which replace each other keep separate scroll positions. With 200
 * cards each tab is above the 60 at which CardGrid turns to LongCardGrid, whose default place is
 * the id of the first item: "Finding 0" or "Report 0".
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { showWith } from "@/core/context/testing";
import { CardGrid } from "./Cards";

const tabs = ["Finding", "Report"] as const;

const Tabs = () => {
  const [tab, setTab] = useState<string>(tabs[0]);
  const cards = Array.from({ length: 200 }, (_, at) => ({ id: `${tab} ${at}` }));
  // The buttons are fixed, so they can still be clicked after scrolling down by 2000 pixels.
  return (
    <>
      <nav style={{ position: "fixed", zIndex: 1 }}>
        {tabs.map((name) => (
          <button key={name} onClick={() => setTab(name)}>
            {name}s
          </button>
        ))}
      </nav>
      <CardGrid key={tab} items={cards}>
        {({ id }) => <p style={{ height: 80 }}>{id}</p>}
      </CardGrid>
    </>
  );
};

test("long cards under two tabs have a place each", async () => {
  showWith({}, <Tabs />);
  await expect.element(page.getByText("Finding 0")).toBeVisible();
  scrollTo(0, 2000);
  await vi.waitFor(() => expect(scrollY).toBe(2000));
  await page.getByRole("button", { name: "Reports" }).click();
  await expect.element(page.getByText("Report 0")).toBeInViewport();
  await page.getByRole("button", { name: "Findings" }).click();
  // The grid was mounted anew by its key, so this position must have been remembered outside it.
  await vi.waitFor(() => expect(scrollY).toBe(2000));
});
