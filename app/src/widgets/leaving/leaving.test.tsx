/*
 * Renders three scenes in `KeptRows` and compares two ways for a row to vanish: a removal that
 * succeeds, and a search that filters it out. The removal runs through `useAction` and shortens
 * the list only after `remove` has resolved. Positions on the screen tell whether the room is
 * still held.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { useAction } from "@/core/data/useAction";
import { KeptRows } from "./KeptRoom";

const Scenes = ({ remove }: { remove: (id: string) => Promise<void> }) => {
  const [scenes, setScenes] = useState([{ id: "Dawn" }, { id: "Dusk" }, { id: "Night" }]);
  const [search, setSearch] = useState("");
  const removing = useAction({
    async run(id: string) {
      // A rejection here skips the next line, so a failed removal leaves the scene in the list.
      await remove(id);
      setScenes((all) => all.filter((scene) => scene.id !== id));
    },
    idOf: (id) => id,
    failed: "Not removed",
  });
  return (
    <>
      <button onClick={() => setSearch("N")}>Search</button>
      <KeptRows items={scenes.filter(({ id }) => id.startsWith(search))}>
        {({ id }) => <button onClick={() => void removing.run(id)}>{id}</button>}
      </KeptRows>
    </>
  );
};

const open = async (remove = async () => undefined as void) => {
  showWith({ login: { state: createStore(() => ({})) } }, <Scenes remove={remove} />);
  await expect.element(button("Dusk")).toBeVisible();
};
const button = (name: string) => page.getByRole("button", { name });
const top = (name: string) => button(name).element().getBoundingClientRect().top;

test("what people send away keeps its room for a moment, and says that it is done", async () => {
  await open();
  const before = top("Dusk");
  await button("Dawn").click();
  await expect.element(page.getByText("Done")).toBeVisible();
  // The row may still be drawn, but it is `aria-hidden`, and a search by role passes over it.
  await expect.element(button("Dawn")).not.toBeInTheDocument();
  // Dusk moves up only once the room of Dawn is given back, which the next line waits for.
  expect(top("Dusk")).toBe(before);
  await vi.waitFor(() => expect(top("Dusk")).toBeLessThan(before));
  expect(page.getByText("Done").elements()).toEqual([]);
});

test("what a search leaves out goes at once, also just after something was done to it", async () => {
  // Since the removal fails, Dawn is still listed when the search begins, and only the filter
  // takes it out.
  await open(() => Promise.reject(new Error()));
  await button("Dawn").click();
  await button("Search").click();
  await expect.element(button("Dusk")).not.toBeInTheDocument();
  expect(document.querySelectorAll("[inert]")).toHaveLength(0);
});
