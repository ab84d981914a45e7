/*
 * Journeys through a person's own account: editing the profile, changing the password, exporting
 * the data and deleting it. Most checks come in pairs, a refused or failed attempt first and then
 * one that succeeds, so the forms have to remain usable after an error. The simulator's record of
 * the person is read directly to see what was really stored.
 */
import { readFile } from "node:fs/promises";
import { DEMO_PASSWORD } from "@kestrin/simulator";
import { pick } from "../deviceConfig/steps";
import { button, expect, loseAnswer, openAs, signIn, test } from "../journey";

test("name, phone and language hold after a restart; a bad number and a failed save change nothing", async ({
  page,
  simulator,
}) => {
  const dana = simulator.world.people.demo.demo;
  await openAs(page, "demo", "/profile");
  await button(page, "Edit").click();
  // dana is the simulator's live record, so a copy is needed; compared with itself it would always
  // look unchanged.
  const before = structuredClone(dana);
  await page.getByLabel("First name").fill("Meena");
  await page.getByRole("button", { name: /^Country: .*Germany/ }).click();
  await page.getByRole("searchbox").fill("india");
  await page.getByText("+91", { exact: true }).click();
  await page.getByLabel("Phone").fill("98765");
  await button(page, "Apply changes").click();
  await expect(page.getByText("Phone is invalid")).toBeVisible();
  expect(dana).toEqual(before);

  await page.getByLabel("Phone").fill("98765 43210");
  simulator.trouble.requests({ path: "/api/user", method: "POST", status: 500, times: 1 });
  await button(page, "Apply changes").click();
  await expect(page.getByText("Error occured")).toBeVisible();
  // Leaving with unsaved input asks first, and Cancel keeps both the form and what was typed.
  await page.goBack();
  await page
    .getByRole("alertdialog", { name: "Unsaved changes" })
    .getByRole("button", { name: "Cancel" })
    .click();
  await expect(page.getByLabel("First name")).toHaveValue("Meena");
  expect(dana).toEqual(before);

  // An administrator changes something while the form is open.
  dana.additionalInfo.description = "Night shift";
  await page.getByRole("button", { name: /^Home dashboard/ }).click();
  await page.getByRole("searchbox").fill("Energy");
  await page.getByRole("dialog").getByText("Energy", { exact: true }).click();
  // The language changes on the page at once, before anything is saved.
  await pick(page.getByRole("combobox", { name: "Language" }), "中文 (台湾)");
  await expect(page.locator("html")).toHaveAttribute("lang", "zh-TW");
  // Found by its position, because its label is no longer in English.
  await page.getByRole("button").last().click();
  // "+91" and "98765 43210" are joined without the space to "+919876543210".
  await expect
    .poll(() => dana)
    .toMatchObject({
      phone: "+919876543210",
      additionalInfo: {
        description: "Night shift",
        homeDashboardId: simulator.world.dashboards.named("Energy")?.id,
      },
    });
  await expect(page.getByRole("button").last()).toBeVisible();

  await page.goto("/profile");
  await expect(page.getByRole("heading", { name: /^Meena/ })).toBeVisible();
  await expect(page.getByText("中文 (台湾)")).toBeVisible();
  await expect(page.locator("html")).toHaveAttribute("lang", "zh-TW");

  // After the changes are discarded, the texts are readable again.
  await page.goto("/profile/edit");
  await pick(page.getByRole("combobox").nth(0), "தமிழ்");
  await expect(page.locator("html")).toHaveAttribute("lang", "ta");
  await page.goBack();
  // The last button discards the changes. The language tried out has to go back to the saved one,
  // not to English.
  await page.getByRole("alertdialog").getByRole("button").last().click();
  await expect(page.locator("html")).toHaveAttribute("lang", "zh-TW");
});

test("a new password is told what it lacks, and signs in", async ({ page, simulator }) => {
  const dana = simulator.world.people.demo.demo;
  // Puts a former password on record, so that the fifth attempt below can be refused for reuse.
  dana.passwords.unshift("Earlier-2020");
  await openAs(page, "demo");
  // Her session still has the former address.
  dana.email = "dana@kestrin.example";
  await page.goto("/profile?fullscreen=true");
  await button(page, "Change password").click();
  // Fills all three fields on each call, so no attempt depends on what the one before left behind.
  const send = async (current: string, wanted: string, again: string, answer: string) => {
    await page.getByLabel("Current password").fill(current);
    await page.getByLabel("New password", { exact: true }).fill(wanted);
    await page.getByLabel("New password again").fill(again);
    await button(page, "Change password").click();
    await expect(page.getByText(answer)).toBeVisible();
  };
  await send(DEMO_PASSWORD, "lighthouse7", "lighthouse7", "Use at least one capital letter");
  await send(DEMO_PASSWORD, "Lighthouse7", "Lighthouse8", "The two new passwords are not the same.");
  await send(DEMO_PASSWORD, DEMO_PASSWORD, DEMO_PASSWORD, "differs from the current one");
  await send("Wrong-guess1", "Lighthouse7", "Lighthouse7", "The current password is not right.");
  await send(DEMO_PASSWORD, "Earlier-2020", "Earlier-2020", "You have used this password before.");
  // The attempt that follows still has to end in success, and the sign-in below shows that the new
  // password took effect.
  await loseAnswer(page, simulator, "/api/auth/changePassword");
  await send(DEMO_PASSWORD, "Lighthouse7", "Lighthouse7", "Password successfully changed");

  await button(page, "Log out").click();
  await expect(page).toHaveURL("/login");
  await signIn(page, dana.email, "Lighthouse7");
  await expect(page).toHaveURL("/home");
});

test("the account's data is taken along as a file, and deleted only after the typed word", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo", "/profile");
  // A 204 counts as success but has no content, so the app must report a failure instead of saving
  // an empty file.
  simulator.trouble.requests({ path: "/brand/api/account/export", status: 204, times: 1 });
  await button(page, "Export my data").click();
  await expect(page.getByText("Could not export your data.")).toBeVisible();
  // Waiting for the download starts together with the click, so a fast one is not missed.
  const [file] = await Promise.all([page.waitForEvent("download"), button(page, "Export my data").click()]);
  expect(file.suggestedFilename()).toBe("kestrin-connect-data.json");
  expect(await readFile(await file.path(), "utf8")).toContain('"name": "Closing time"');

  await button(page, "Delete my account").click();
  // With nothing typed, Delete merely closes the dialog; a wrong word keeps it open and gets an
  // explanation.
  await button(page, "Delete").click();
  await expect(page.getByRole("dialog")).toBeHidden();
  await button(page, "Delete my account").click();
  const confirm = async (word: string, answer: string) => {
    await page.getByLabel("Type DELETE to confirm").fill(word);
    await button(page, "Delete").click();
    await expect(page.getByText(answer)).toBeVisible();
  };
  // Capitals matter, while the spaces around " DELETE " further down do not.
  await confirm("delete", "Type DELETE exactly to confirm.");
  simulator.trouble.requests({ path: "/brand/api/account", status: 500, times: 1 });
  await confirm("DELETE", "Could not delete your account.");
  // After the 500 the data has to be there still.
  expect(simulator.world.scenes.named("Closing time")).toBeDefined();
  await loseAnswer(page, simulator, "/api/account");
  await confirm("DELETE", "It may have been done all the same.");
  // Even a failing logout must not keep a person signed in to a deleted account: the journey still
  // ends at the login page.
  simulator.trouble.requests({ path: "/api/auth/logout", status: 500 });
  await confirm(" DELETE ", "Your account data has been deleted.");
  await expect(page).toHaveURL("/login");
  expect(simulator.world.scenes.named("Closing time")).toBeUndefined();
});
