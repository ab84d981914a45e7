/*
 * Checks that rows are keyed by the `id` of their items, using what was typed into an input as the
 * state to keep.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { EndlessList } from "./EndlessList";

const notes = (...ids: string[]) => (
  <EndlessList items={ids.map((id) => ({ id }))}>{({ id }) => <input aria-label={id} />}</EndlessList>
);

test("a row's state stays with its item when another comes before it", async () => {
  const draw = show(notes("Pump"));
  await page.getByLabelText("Pump").fill("leaks");
  // Pump moves from index 0 to 1; keyed by index, Gate would take over "leaks".
  draw(notes("Gate", "Pump"));
  await expect.element(page.getByLabelText("Gate")).toHaveValue("");
  await expect.element(page.getByLabelText("Pump")).toHaveValue("leaks");
});
