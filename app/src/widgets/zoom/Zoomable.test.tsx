/*
 * Draws a plan with a button in a 300 px frame and checks in a real browser that double taps
 * switch its size while the button keeps its click.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { Zoomable } from "./Zoomable";

test("a double tap enlarges and goes back, and a marker can still be tapped", async () => {
  const open = vi.fn();
  show(
    <div style={{ width: 300, height: 300 }}>
      <Zoomable>
        <div data-testid="plan" style={{ width: 200, padding: 60 }}>
          <button onClick={open}>Pump</button>
        </div>
      </Zoomable>
    </div>,
  );
  const plan = page.getByTestId("plan");
  const width = () => Math.round(plan.element().getBoundingClientRect().width);
  // The zoom buttons appear only after the library has loaded and the double-tap listener is
  // attached; an earlier tap would be lost.
  await expect.element(page.getByRole("button", { name: "Zoom in" })).toBeVisible();
  await plan.dblClick();
  // 200 px times 2.5, the smaller of that step and the default limit of 6.
  await expect.poll(width).toBe(500);
  await page.getByRole("button", { name: "Pump" }).click();
  expect(open).toHaveBeenCalledOnce();
  await plan.dblClick();
  await expect.poll(width).toBe(200);
});
