/*
 * Runs the custom protocol page in a browser against two tables in memory, to check that unsaved
 * edits survive a change of table and a fresh read.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { showConfigPage } from "../frame/testing";
import { ProtocolCustomConfigPage } from "./ProtocolCustomConfigPage";

/**
 * `dispatchEvent` returns false when a listener prevents the event, so true means that nothing
 * holds the user back.
 */
const wouldLeave = () => window.dispatchEvent(new Event("beforeunload", { cancelable: true }));

test("edits wait while the other table is on show, and lie over frames that are read anew", async () => {
  const tables = { tx: [{ message: "A", router: 1 }, { message: "B" }], rx: [{ message: "C" }] };
  showConfigPage(ProtocolCustomConfigPage, ({ dir }) => ({ rows: tables[dir as "tx" | "rx"] }));
  const message = (frame: string) => page.getByRole("group", { name: frame }).getByLabelText("Message");
  const udp = page.getByRole("group", { name: "#1" }).getByRole("button", { name: "UDP" });
  await message("#1").fill("A2");
  await udp.click();

  await page.getByRole("radio", { name: /^Receive/ }).click();
  await expect.element(message("#1")).toHaveValue("C");

  // Only the second frame differs, so B2 proves the new read, while A2 can only come from the
  // edit.
  tables.tx = [{ message: "A", router: 1 }, { message: "B2" }];
  await page.getByRole("radio", { name: /^Send/ }).click();
  await expect.element(message("#2")).toHaveValue("B2");
  await expect.element(message("#1")).toHaveValue("A2");
  await expect.element(udp).toHaveAttribute("aria-pressed", "true");
  expect(wouldLeave()).toBe(false);

  // With A typed again and UDP off, the frame equals what was read, so no edit is left.
  await message("#1").fill("A");
  await udp.click();
  await expect.poll(wouldLeave).toBe(true);
});
