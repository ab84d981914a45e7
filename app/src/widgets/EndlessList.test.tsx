import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { EndlessList } from "./EndlessList";

test("a page too busy to hear of each change by itself loads more all the same", async () => {
  let tell: (changes: { isIntersecting: boolean }[]) => void = () => {};
  vi.stubGlobal(
    "IntersectionObserver",
    class {
      constructor(callback: typeof tell) {
        tell = callback;
      }
      observe() {}
      disconnect() {}
    },
  );
  const load = vi.fn<() => void>();
  show(
    <EndlessList items={["Pump"]} onNearEnd={load}>
      {(pump) => pump}
    </EndlessList>,
  );
  await expect.element(page.getByText("Pump")).toBeVisible();
  vi.unstubAllGlobals();
  tell([{ isIntersecting: false }]);
  expect(load).not.toHaveBeenCalled();
  tell([{ isIntersecting: false }, { isIntersecting: true }]);
  expect(load).toHaveBeenCalledOnce();
});

const notes = (...ids: string[]) => (
  <EndlessList items={ids.map((id) => ({ id }))}>{({ id }) => <input aria-label={id} />}</EndlessList>
);

test("a row's state stays with its item when another comes before it", async () => {
  const draw = show(notes("Pump"));
  await page.getByLabelText("Pump").fill("leaks");
  draw(notes("Gate", "Pump"));
  await expect.element(page.getByLabelText("Gate")).toHaveValue("");
  await expect.element(page.getByLabelText("Pump")).toHaveValue("leaks");
});
