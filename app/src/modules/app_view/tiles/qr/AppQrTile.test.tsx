/*
 * Checks that a blank text and one of 3000 letters, more than a QR code holds, both end in the
 * notice.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { widgetOf } from "../../testing";
import { showTiles } from "../testing";

test.each([" ", "x".repeat(3000)])("a text that gives no code says so (%#)", async (text) => {
  showTiles([widgetOf("qrcode", { opts: { text } })]);
  await expect.element(page.getByText("No text is set for this QR code.")).toBeVisible();
});
