/*
 * Runs the list, its page and its query hook together in a browser against a fake server that cuts
 * an array into pages. Each test opens the page, scrolls, pulls or types, then checks the rows
 * shown, the page numbers asked for, or both. The mock's recorded calls are cleared midway where a
 * test counts only later requests.
 */
import { pause, type PageData, type PageLink } from "@kestrin/client";
import { MemoryRouter } from "react-router";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { showWith } from "@/core/context/testing";
import { EntitiesList } from "./EntitiesList";
import { EntitiesPage } from "./EntitiesPage";
import { firstPage, useEntities } from "./useEntities";

/**
 * With 20 to a page, 45 names make pages of 20, 20 and 5.
 */
const pumps = Array.from({ length: 45 }, (_, index) => `Pump ${index + 1}`);

/**
 * It filters `known` anew at each call, so a test can change the array between two pages.
 */
const server = (known: readonly string[] = pumps) =>
  vi.fn<(link: PageLink) => Promise<PageData<string>>>(async ({ page, pageSize, textSearch = "" }) => {
    const found = known.filter((pump) => pump.includes(textSearch));
    // Page 1 ends at 40, below 45, so another follows; page 2 ends at 60, so `hasNext` is false.
    const end = (page + 1) * pageSize;
    return {
      data: found.slice(page * pageSize, end),
      totalPages: Math.ceil(found.length / pageSize),
      totalElements: found.length,
      hasNext: end < found.length,
    };
  });

const Pumps = ({ load, search }: { load: ReturnType<typeof server>; search?: string | undefined }) => (
  <EntitiesList
    entities={useEntities(["pumps"], firstPage(search), load)}
    searching={search !== undefined}
    noItemsFoundText="No pumps"
  >
    {(pump) => <p style={{ height: 60 }}>{pump}</p>}
  </EntitiesList>
);

const open = (load: ReturnType<typeof server>, address = "/pumps") => {
  const list = (
    <MemoryRouter initialEntries={[address]}>
      <EntitiesPage title="Pumps">{(search) => <Pumps load={load} search={search} />}</EntitiesPage>
    </MemoryRouter>
  );
  // Drawing something else unmounts the list, and `comeBack` mounts it afresh, as when people
  // return from an entity.
  const draw = showWith({}, list);
  return { leave: () => draw(<p>A pump</p>), comeBack: () => draw(list) };
};

const scrollToEnd = () => window.scrollTo(0, document.documentElement.scrollHeight);
const pagesAsked = (load: ReturnType<typeof server>) => load.mock.calls.map(([link]) => link.page);

/**
 * A primary touch moves 300 pixels down. The events start at the first child of `main` and bubble.
 */
const pullDown = () => {
  const finger = (type: string, clientY: number) =>
    page
      .getByRole("main")
      .element()
      .firstElementChild!.dispatchEvent(
        new PointerEvent(type, { pointerType: "touch", isPrimary: true, bubbles: true, clientY }),
      );
  finger("pointerdown", 100);
  finger("pointermove", 400);
  finger("pointerup", 400);
};

test("pages come as people scroll, each once and none after the last", async () => {
  const load = server();
  open(load);
  await expect.element(page.getByText("Pump 1", { exact: true })).toBeVisible();
  // Forgets the request for page 0 but keeps the implementation, so only what scrolling causes is
  // counted.
  load.mockClear();
  await vi.waitFor(() => {
    // Scrolls at each attempt, because the end moves down as rows are added.
    scrollToEnd();
    expect(page.getByText("Pump 45", { exact: true }).query()).toBeVisible();
  });
  // At the end of the last page, one more scroll and a short wait give a surplus request time to
  // appear.
  scrollToEnd();
  await pause(100);
  expect(pagesAsked(load)).toEqual([1, 2]);
});

test("what a new entity moved to the next page shows once", async () => {
  // A copy, so that the insertion below doesn't reach the other tests.
  const known = [...pumps];
  open(server(known));
  await expect.element(page.getByText("Pump 1", { exact: true })).toBeVisible();
  // Everything moves by one: page 0 has brought Pump 1 to 20, and page 1 now begins with Pump 20
  // again.
  known.unshift("New pump");
  await vi.waitFor(() => {
    scrollToEnd();
    expect(page.getByText("Pump 45", { exact: true }).query()).toBeVisible();
  });
  window.scrollTo(0, 1000);
  await expect.element(page.getByText("Pump 21", { exact: true })).toBeVisible();
  expect(page.getByText("Pump 20", { exact: true }).elements()).toHaveLength(1);
});

test("who comes back finds the list as it was", async () => {
  const { leave, comeBack } = open(server());
  await vi.waitFor(() => {
    scrollToEnd();
    expect(page.getByText("Pump 45", { exact: true }).query()).toBeVisible();
  });
  // Scroll events come later than `scrollTo`, so the listener is set first and awaited before the
  // list goes away.
  const isHeard = new Promise((resolve) => document.addEventListener("scroll", resolve, { once: true }));
  window.scrollTo(0, 1500);
  await isHeard;
  await expect.element(page.getByText("Pump 25", { exact: true })).toBeVisible();
  leave();
  await expect.element(page.getByText("A pump")).toBeVisible();
  comeBack();
  await expect.element(page.getByText("Pump 25", { exact: true })).toBeVisible();
  expect(window.scrollY).toBe(1500);
});

test("rows stay when the next page fails, and it can be asked for again", async () => {
  const load = server();
  open(load);
  await expect.element(page.getByText("Pump 1", { exact: true })).toBeVisible();
  // Fails a single call, here the one for the next page, so the retry reaches the normal
  // implementation.
  load.mockRejectedValueOnce(new Error("no network"));
  await vi.waitFor(() => {
    scrollToEnd();
    expect(page.getByRole("alert").query()).toBeVisible();
  });
  await expect.element(page.getByText("Pump 20", { exact: true })).toBeVisible();
  await page.getByRole("button", { name: "Try again" }).click();
  await expect.element(page.getByText("Pump 21", { exact: true })).toBeVisible();
});

test("a pull loads the list again from its first page; a failed one keeps the rows and can be repeated", async () => {
  const load = server();
  // This rejection holds for every call until `mockImplementation` replaces it below.
  load.mockRejectedValue(new Error("no network"));
  open(load);
  await expect.element(page.getByText("Could not load this")).toBeVisible();
  load.mockImplementation(server());
  await page.getByRole("button", { name: "Try again" }).click();
  await expect.element(page.getByText("Pump 1", { exact: true })).toBeVisible();
  load.mockClear();
  // Only the first pull fails; the retry and the second pull succeed.
  load.mockRejectedValueOnce(new Error("no network"));
  pullDown();
  await expect.element(page.getByText(/^Last known/)).toBeVisible();
  await expect.element(page.getByText("Pump 1", { exact: true })).toBeVisible();
  await page.getByRole("button", { name: "Try again" }).click();
  await expect.element(page.getByText(/^Last known/)).not.toBeInTheDocument();
  pullDown();
  // One request each for the failed pull, the retry and the second pull, all for page 0.
  await vi.waitFor(() => expect(pagesAsked(load)).toEqual([0, 0, 0]));
});

test("a search starts at its first page and offers no reload when it finds nothing", async () => {
  const load = server();
  open(load, "/pumps?search=true");
  await expect.element(page.getByText("Search results")).toBeVisible();
  await page.getByRole("searchbox").fill("Pump 4");
  await expect.element(page.getByText("Pump 45")).toBeVisible();
  // "Pump 4" fits Pump 4 and Pump 40 to 45, seven names, so one page holds them all.
  expect(load.mock.lastCall?.[0]).toMatchObject({ page: 0, textSearch: "Pump 4" });
  await page.getByRole("searchbox").fill("Valve");
  await expect.element(page.getByText("No pumps")).toBeVisible();
  // `query()` gives null for a missing element instead of throwing.
  expect(page.getByRole("button", { name: "Try again" }).query()).toBeNull();
});
