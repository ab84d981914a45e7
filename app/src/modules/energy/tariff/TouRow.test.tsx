/*
 * Mounts a single `TouRow` and checks that a price still being typed is handed over when the row
 * disappears.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { TouRow } from "./TouRow";

test("a price counts when its page closes before people have left the field", async () => {
  const onChange = vi.fn<(window: object) => void>();
  const window = { from: 18, to: 22, rate: 12 };
  const draw = show(<TouRow window={window} symbol="₹" onChange={onChange} onRemove={() => undefined} />);
  await page.getByLabelText("₹/kWh").fill("9.5");
  expect(onChange).not.toHaveBeenCalled();
  // Drawing null unmounts the row, so the price can only arrive through the cleanup of its effect.
  // Exactly one call is expected, with the hours unchanged.
  draw(null);
  await vi.waitFor(() => expect(onChange.mock.calls).toEqual([[{ ...window, rate: 9.5 }]]));
});
