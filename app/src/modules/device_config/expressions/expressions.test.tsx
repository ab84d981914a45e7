/*
 * Checks that the result pill follows the state read from the device, not the switch on the card.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { showConfigPage } from "../frame/testing";
import { ExpressionsConfigPage } from "./ExpressionsConfigPage";

test("a formula that is only now switched on has no error yet", async () => {
  const exprs = [
    { enable: 1, ok: 1, value: 3 },
    { enable: 1, ok: 0 },
    { enable: 0, ok: 0 },
  ];
  showConfigPage(ExpressionsConfigPage, () => ({ exprs }));

  await expect.element(page.getByText("3.000")).toBeVisible();
  const third = page.getByRole("group", { name: "e3" });
  await third.getByRole("switch").click();
  await expect.element(third.getByLabelText("Formula")).toBeVisible();
  // The one error belongs to the second slot, which was on from the start. The third has `ok: 0`
  // too, but was off when read.
  expect(page.getByText("error").elements()).toHaveLength(1);
});
