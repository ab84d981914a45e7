/*
 * Renders the empty state with different props and compares the labels of all its buttons with the
 * expected one, so a surplus button fails too.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import DevicesIcon from "~icons/material-symbols/devices-other-rounded";
import { show } from "@/utils/testing/show";
import { KsEmptyState } from "./KsEmptyState";

const act = () => undefined;

// A retry wins over an action; an action needs a label and either a handler or the busy flag.
test.each([
  ["a retry", { onRetry: act }, "Try again"],
  ["a retry with words of its own", { onRetry: act, retryLabel: "Reload" }, "Reload"],
  ["a retry before an action", { onRetry: act, onAction: act, actionLabel: "Add" }, "Try again"],
  ["an action", { onAction: act, actionLabel: "Add" }, "Add"],
  ["a busy action", { actionBusy: true, actionLabel: "Adding" }, "Adding"],
  ["no button for an action without words", { onAction: act }, undefined],
  ["no button for words without an action", { actionLabel: "Add" }, undefined],
])("offers %s", async (_, props, label) => {
  // Waiting for the title comes first, because `elements()` below reads the page once, without
  // retrying.
  show(<KsEmptyState icon={DevicesIcon} title="Nothing here" {...props} />);
  await expect.element(page.getByText("Nothing here")).toBeVisible();
  expect(
    page
      .getByRole("button")
      .elements()
      .map((button) => button.textContent),
  ).toEqual(label ? [label] : []);
});
