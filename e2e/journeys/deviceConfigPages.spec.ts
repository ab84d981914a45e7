/*
 * Runs the same test for each entry of `configEdits`: change one setting, save, open the page
 * again, then silence the device. The entry says which device, card and field are used, how to
 * reach the field and what the device should receive.
 */
import { configEdits } from "../deviceConfig/edits";
import { card, controllerOf, openConfig, save, saveButton, sentTo } from "../deviceConfig/steps";
import { expect, test } from "../journey";

for (const [name, edit] of Object.entries(configEdits))
  test(`${name}: a change reaches the device and is read back; while it is silent nothing can be saved`, async ({
    page,
    simulator,
  }) => {
    const device = controllerOf(simulator, edit.device);
    const field = (edit.card ? card(page, edit.card) : page).getByLabel(edit.field, { exact: true }).first();
    const chip = page.getByRole("button", { name: edit.field, exact: true });
    await openConfig(page, device, name);
    await edit.reach?.(page);
    // An entry without `type` stands for a button that is pressed, not a text to fill in.
    await (edit.type === undefined ? chip.click() : field.fill(edit.type));
    await save(page, edit.done);
    expect(sentTo(device, edit.method).at(-1)).toMatchObject(edit.sent);

    // Cuts the address back to the section's own page, so `reach` has to lead to the field once
    // more.
    const address = page.url().replace(new RegExp(`(/config/${name}).*`), "$1");
    // A page that closes after its save may just be going back.
    await expect(() => page.goto(address)).toPass();
    await edit.reach?.(page);
    // The text is expected without its outer spaces, even if it was typed with them.
    if (edit.type === undefined) await expect(chip).toHaveAttribute("aria-pressed", "true");
    else await expect(field).toHaveValue(edit.type.trim());

    simulator.trouble.silenceDevice(device.record.id);
    await page.reload();
    await expect(async () => {
      // This is how long the platform waits for the device.
      simulator.world.clock.advance(15_000);
      await expect(page.getByRole("alert")).toContainText("offline", { timeout: 300 });
    }).toPass();
    await expect(saveButton(page)).toHaveCount(0);
  });
