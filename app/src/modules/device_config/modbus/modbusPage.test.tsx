/*
 * Runs the Modbus page in a browser against a fake controller and looks at what each press of the
 * save button sends.
 */
import type { JsonObject } from "@kestrin/client";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { showConfigPage } from "../frame/testing";
import { GmodConfigPage } from "./GmodConfigPage";

test("an address is saved whole or not at all, and a slot keeps its number when it is switched off over a wrong one", async () => {
  const sent: JsonObject[] = [];
  let stored: JsonObject = { rows: [{ enable: 1, slave: 7, host: "", tcpport: 502 }] };
  showConfigPage(GmodConfigPage, (params) => {
    // A request with data is a save. It also replaces what is stored, so later replies contain it.
    if (params["data"]) sent.push((stored = params["data"] as JsonObject));
    return { ...stored, status: "success" };
  });
  const host = page.getByPlaceholder("192.168.1.50");
  const save = page.getByRole("button", { name: "Save to device" });

  // With its port this is 19 characters, over the limit of 15, so nothing may be sent.
  await host.fill("192.168.100.150:502");
  await save.click();
  await expect.element(host).toHaveAccessibleDescription("Use no more than 15 characters.");
  expect(sent).toEqual([]);

  // The blank makes 16 characters, but the address is saved without it.
  await host.fill(" 192.168.100.150");
  await page.getByLabelText("Slave").fill("8");
  await save.click();
  await expect.poll(() => sent.length).toBe(1);
  // Not a number, yet switching the slot off lets the save through, with the 8 from before.
  await page.getByLabelText("Slave").fill("1o");
  await page.getByRole("switch").click();
  await save.click();
  await expect.poll(() => sent.length).toBe(2);
  expect(JSON.stringify(sent[1])).toContain('"host":"192.168.100.150"');
  expect(JSON.stringify(sent[1])).toContain('"slave":8');
});
