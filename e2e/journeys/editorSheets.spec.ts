/*
 * Walks through the dashboard editor against the simulated platform: a switch from the library is
 * bound to a device output, a design is exported, imported and restored, and a large picture is
 * scaled down. The helpers start listening for a file chooser or a download before they click, and
 * pass file contents as memory or text, so what one step exports can be imported by a later one.
 * Changes stay in the editor until Save, which the import journey uses to tell a changed design
 * from an unchanged one.
 */
import { readFile } from "node:fs/promises";
import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, openAs, test } from "../journey";

/**
 * Sheets can lie on top of each other, and the last dialog in the document is taken as the top
 * one.
 */
const sheet = (page: Page) => page.getByRole("dialog").last();
const said = (page: Page, text: string) => expect(page.getByText(text)).toBeVisible();

const give = async (
  page: Page,
  to: string,
  name: string,
  content: string | Buffer,
  mimeType = "application/json",
) => {
  // Not awaited yet: the wait has to exist before the click, or the event could pass unheard and
  // the test would hang until its timeout.
  const chooser = page.waitForEvent("filechooser");
  await button(page, to).click();
  await (await chooser).setFiles({ name, mimeType, buffer: Buffer.from(content) });
};

const exported = async (page: Page) => {
  const download = page.waitForEvent("download");
  await button(page, "Export").click();
  expect((await download).suggestedFilename()).toBe("Workshop.json");
  // The path is given once the download has finished, so the text read here is complete.
  return readFile(await (await download).path(), "utf8");
};

const zonesIn = (file: string) =>
  (JSON.parse(file) as { layouts: { groups: { name: string; bg?: string }[] }[] }).layouts[0]!.groups;

test("a switch from the library is bound to an output, and switches it", async ({ page, simulator }) => {
  const line = simulator.world.devices.named("KC8-1001")!;
  await openAs(page, "admin", `/appView/${simulator.world.designs.workshop.id}`);
  await button(page, "Options").click();
  await sheet(page).getByRole("button", { name: "Edit on this phone" }).click();
  await button(page, "Add widget").click();
  await expect(button(page, "Switch")).toBeVisible();
  await expectAccessible(page);
  await button(page, "Switch").click();
  await page.getByRole("textbox", { name: "Name" }).fill("Third output");
  await button(page, /^Device:/).click();
  // The pattern also fixes the order of the groups: variables, then this line, then other devices.
  await expect(sheet(page)).toContainText(/Variable: air.*Packing line.*Other devices.*Delivery van/);
  await button(page, /^Packing line/).click();
  await button(page, /^Reading:/).click();
  await button(page, "do3").click();
  await expect(page.getByRole("textbox", { name: "Command" })).toHaveValue("setOutput");
  await expectAccessible(page);

  // The full designer opens above the editor, whose changes wait for it.
  await button(page, "Open the full designer").click();
  await expect(sheet(page).locator("iframe")).toHaveAttribute("src", /dashboards.*edit/);
  await button(page, "Close").click();
  await button(page, "Done").click();
  await button(page, "Save").click();

  const output = page.getByRole("main").getByRole("switch", { name: "Third output" });
  // The output is switched on from outside the page first. The click below must then send false,
  // which can't be mistaken for this call's true.
  await line.call("setOutput", { index: 3, value: true }, 1000);
  await expect(output).toBeChecked();
  await output.click();
  await expect
    .poll(() => line.received.at(-1))
    .toMatchObject({ method: "setOutput", params: { index: 3, value: false } });
});

test("a design goes out as a file and comes back, and a version with its picture", async ({
  page,
  simulator,
}) => {
  await openAs(page, "admin", `/appView/${simulator.world.designs.workshop.id}/edit`);
  const settings = button(page, "Dashboard settings");
  await settings.click();
  await said(page, "Every device");
  await expectAccessible(page);
  const file = await exported(page);
  await page.getByRole("radio", { name: "Dark" }).check();
  // This is valid JSON, so the refusal has to come from a check of the shape and not from a parse
  // error.
  await give(page, "Import", "list.json", "[1, 2]");
  await said(page, "That file is not an KESTRIN dashboard.");
  await give(page, "Import", "Workshop.json", file);
  await said(page, "Brought in. Save to keep it.");
  // The file was exported before Dark was chosen. Importing it takes that change back, so nothing
  // is left to save.
  await expect(button(page, "Save")).toBeDisabled();

  await button(page, "Zone").click();
  await button(page, "Move right").click();
  await button(page, "Done").click();
  await settings.click();
  await button(page, "Restore").last().click();
  await said(page, "Restored. Save to keep it.");
  await settings.click();
  // An array in toMatchObject must also agree in length, so exactly one zone may come back. Its
  // picture is compared with that in the file exported at the start.
  expect(zonesIn(await exported(page))).toMatchObject([{ name: "Bench", bg: zonesIn(file)[0]!.bg }]);

  const groups = [
    7,
    null,
    { name: {}, cols: -1, widgets: [null, {}, { type: 3, bind: [], m: "wide" }] },
    { widgets: 1 },
  ];
  // The outer shape is right, so the import is accepted. The entries inside have wrong types, and
  // the editor must survive them well enough for Undo to bring the old design back.
  await give(page, "Import", "broken.json", JSON.stringify({ kind: "custom", layouts: [{ groups }] }));
  await said(page, "Brought in. Save to keep it.");
  await button(page, "Undo").click();
  await expect(button(page, /Bench light/)).toBeVisible();
});

test("a large picture is scaled down before it goes into the design", async ({ page, simulator }) => {
  await openAs(page, "admin", `/appView/${simulator.world.designs.workshop.id}/edit?zone=zStore`);
  // The browser draws the picture itself, so no image file is needed beside the test.
  const large = await page.evaluate(() =>
    Object.assign(document.createElement("canvas"), { width: 2560, height: 1000 }).toDataURL(),
  );
  await button(page, "Zone").click();
  // Name and type both claim a PNG, so the failure shows only when the content is decoded.
  await give(page, "Choose a picture", "notes.png", "No picture", "image/png");
  await said(page, "That picture could not be read.");
  // The part after the comma of a data URL is the base64 content. The upper-case ending must be
  // accepted too.
  await give(page, "Choose a picture", "Plan.PNG", Buffer.from(large.split(",")[1]!, "base64"), "image/png");
  // naturalWidth is the width of the stored picture, not of its place on the screen: 2560 has
  // become 1280.
  await expect(sheet(page).locator("img")).toHaveJSProperty("naturalWidth", 1280);
  await expect(sheet(page).locator("img")).toHaveAttribute("src", /^data:image\/png;base64,/);
  await expectAccessible(page);
});
