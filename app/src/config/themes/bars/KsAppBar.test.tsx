import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import "../base.css";
import { KsAppBar } from "./KsAppBar";

test("a title that is cut short can be read in a bubble", async () => {
  const root = createRoot(document.body.appendChild(document.createElement("div")));
  const long = "North field irrigation controller with two soil moisture sensors";
  root.render(<KsAppBar title="Pump" onBack={vi.fn<() => void>()} />);
  await expect.element(page.getByRole("heading", { name: "Pump" })).toBeVisible();
  await expect.element(page.getByRole("button", { name: "Back" })).toBeVisible();
  expect(page.getByRole("button").all()).toHaveLength(1);

  root.render(<KsAppBar title={long} />);
  await page.getByRole("button", { name: long }).click();
  await expect.element(page.getByRole("dialog").getByText(long)).toBeVisible();
  root.unmount();
});
