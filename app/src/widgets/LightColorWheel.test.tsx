/*
 * Checks how touches and keys become a hue in degrees and a saturation from 0 to 1.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { LightColorWheel } from "./LightColorWheel";

const wheel = () => page.getByRole("slider");

// The centre is at 100, 100 and y grows downwards, so y 198 is 98 of 100 pixels below it: hue 90,
// saturation 0.98.
test.each([
  [{ x: 100, y: 50 }, 270, 0.5],
  [{ x: 100, y: 198 }, 90, 0.98],
  [{ x: 25, y: 100 }, 180, 0.75],
])("a touch at %o chooses the hue %d", async (position, hue, saturation) => {
  const onChanged = vi.fn();
  show(<LightColorWheel hue={0} saturation={0} size={200} onChanged={onChanged} />);
  await wheel().click({ position });
  expect(onChanged).toHaveBeenLastCalledWith(expect.closeTo(hue, -1), expect.closeTo(saturation, 1));
});

test("the keys turn it past red, and stop at the rim", async () => {
  const onChanged = vi.fn();
  show(<LightColorWheel hue={2} saturation={1} size={200} onChanged={onChanged} />);
  await expect.element(wheel()).toBeVisible();
  (wheel().element() as HTMLElement).focus();
  await userEvent.keyboard("{ArrowLeft}{ArrowUp}{ArrowDown}");
  // The props stay at hue 2 and saturation 1, so each key starts from there: 2 - 5 + 360 = 357,
  // and ArrowUp is held at 1.
  expect(onChanged.mock.calls).toEqual([
    [357, 1],
    [2, 1],
    [2, 0.95],
  ]);
});
