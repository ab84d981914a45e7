import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { OverlayHost } from "@/config/themes";
import { S } from "@/generated/S";
import { backStack } from "@/utils/backStack";
import { startsAnew } from "@/utils/pageStack";
import { show } from "@/utils/testing/show";
import { pressBack } from "./pressBack";

test("back closes what covers the page, then the page, then asks before it leaves the app", async () => {
  show(<OverlayHost />);
  const [cover, back, exit] = [vi.fn<() => void>(), vi.fn<() => void>(), vi.fn<() => void>()];
  const press = () => pressBack({ back, exit });
  const calls = () => [cover, back, exit].map(({ mock }) => mock.calls.length);

  history.replaceState({ idx: 2 }, "");
  const uncover = backStack.onBack(cover);
  await press();
  uncover();
  expect(calls()).toEqual([1, 0, 0]);
  await press();
  expect(calls()).toEqual([1, 1, 0]);

  // A destination of the navigation bar, opened after others.
  history.replaceState({ idx: 2, usr: startsAnew }, "");
  const staying = press();
  await page.getByRole("button", { name: S.cancel }).click();
  await staying;
  expect(calls()).toEqual([1, 1, 0]);
  await expect.element(page.getByRole("button", { name: "OK" })).not.toBeInTheDocument();
  const leaving = press();
  await page.getByRole("button", { name: "OK" }).click();
  await leaving;
  expect(calls()).toEqual([1, 1, 1]);
  history.replaceState(null, "");
});
