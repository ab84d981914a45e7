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
