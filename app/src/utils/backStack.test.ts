/*
 * Presses back through two layers of the module's shared stack, and leaves it empty.
 */
import { expect, test, vi } from "vitest";
import { backStack } from "./backStack";

test("the back key reaches the newest listener only, and nobody once all have gone", () => {
  const page = vi.fn<() => void>();
  const sheet = vi.fn<() => void>();
  const leavePage = backStack.onBack(page);
  const leaveSheet = backStack.onBack(sheet);

  expect(backStack.pressBack()).toBe(true);
  expect([page.mock.calls.length, sheet.mock.calls.length]).toEqual([0, 1]);

  leaveSheet();
  // Leaving twice must do nothing: an unchecked index of -1 would make `splice` remove `page`.
  leaveSheet();
  backStack.pressBack();
  expect([page.mock.calls.length, sheet.mock.calls.length]).toEqual([1, 1]);

  leavePage();
  expect(backStack.pressBack()).toBe(false);
});
