/*
 * Learns, sends and deletes an infrared code on a simulated device, and compares both the page's
 * messages and the orders that arrived. The second journey covers a learn without a signal and a
 * device that goes offline while its page is open.
 */
import { expect, openAs, press, test } from "../journey";

test("an IR code is learned, sent and deleted", async ({ page, simulator }) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  await openAs(page, "demo", `/devices/device/${device.record.id}/remote`);
  await press(page, "Learn 3");
  await expect(page.getByText("Point the remote…")).toBeVisible();
  // This press leaves no order of its own: the list checked at the end holds only orders for
  // number 3.
  await press(page, "IR 1");
  await expect(page.getByText("Learned IR 3")).toBeVisible();
  await press(page, "IR 3");
  await expect(page.getByText("Sent IR 3")).toBeVisible();
  await page.getByRole("button", { name: ": IR 3" }).click();
  await press(page, "Delete");
  await page
    .getByRole("alertdialog", { name: "Delete ir 3?" })
    .getByRole("button", { name: "Delete" })
    .click();
  await expect(page.getByRole("button", { name: "Learn 3" })).toBeVisible();

  // Polls are left out, because their number may vary with the time that learning takes. The other
  // orders must match in number and sequence.
  const orders = device.received.filter(
    ({ method, params }) => method === "irrf" && params["cmd"] !== "poll",
  );
  expect(orders.map(({ params }) => params)).toEqual(
    ["learn", "send", "delete"].map((cmd) => ({ kind: "ir", cmd, id: 3 })),
  );
});

test("a learn that hears nothing and a device that is away are told", async ({ page, simulator }) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  await openAs(page, "demo", `/devices/device/${device.record.id}/remote`);
  await page.getByRole("radio", { name: "RF", exact: true }).check();
  await expect(page.getByText("RF 1")).toBeVisible();
  await press(page, "Learn 8");
  await expect(page.getByText("No signal was picked up. Try again.")).toBeVisible();
  // The page is already open here, so sending and learning have to report the failure themselves.
  // Only the reload starts with the device away.
  device.disconnect();
  await press(page, "RF 1");
  await expect(page.getByText("It was not sent. Is the device online?")).toBeVisible();
  await press(page, "Learn 4");
  await expect(page.getByText("Learning did not start. Is the device online?")).toBeVisible();
  await page.reload();
  await expect(page.getByText("The device cannot be reached")).toBeVisible();
});
