/*
 * Drives voice control with scripted speech and compares what the app says with what the simulated
 * devices received. A command usually runs from the microphone through a spoken phrase and perhaps
 * a question to a status line. Trouble rules make devices silent, slow or unwilling, so that
 * partial results have to be told. The last two tests cover who is offered voice control, and the
 * page where outside assistants are unlinked.
 */
import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, openAs, test } from "../journey";
import { scriptSpeech } from "../speech/scriptedSpeech";

const sheet = (page: Page) => page.getByRole("dialog", { name: "Voice control" });
/**
 * Limited to the sheet, so that a status elsewhere on the page can't be taken for the answer to a
 * command.
 */
const status = (page: Page) => sheet(page).getByRole("status");
const microphone = (page: Page) => sheet(page).getByRole("button", { name: "Voice control" });

/**
 * Keeps the parameters of commands whose method starts with "set", in the order received. The list
 * runs from the start of the test, so later expectations include earlier commands as well.
 */
const switches = (device: { received: readonly { method: string; params: unknown }[] }) =>
  device.received.filter(({ method }) => method.startsWith("set")).map(({ params }) => params);

/** The open one, because the question before may still be fading out. */
const asking = (page: Page) => page.locator("dialog[open]");

test("“all off” asks, skips a marked output and counts silent and offline devices; Hindi switches a device", async ({
  page,
  simulator,
}) => {
  const { devices, channelNames, clock, people } = simulator.world;
  const [line, pump, yard, dock, sensor] = ["KC8-1001", "KS1-2001", "KS1-2003", "KC8-1002", "KT1-4002"].map(
    (name) => devices.named(name)!,
  );
  // Puts both devices under the company's customer, before the app loads its devices.
  for (const { record } of [yard!, dock!]) record.customerId = people.company.customerId;
  channelNames.set(pump!.record.id, [{ key: "do1", name: "Feed pump", confirm: true }]);
  // A silent device is sent commands but gives no answer, so the summary has to name it as one
  // that did not respond.
  simulator.trouble.silenceDevice(yard!.record.id);
  const speech = await scriptSpeech(page);

  await openAs(page, "demo", "/more");
  await button(page, "Voice control").click();
  // Speech may only be spoken once the app listens, and the language shows that it does.
  await expect.poll(speech.listensIn).toBe("en-IN");
  await speech.say("Turn off all pumps");
  await expect(asking(page).getByText("Turn off Boiler pump?")).toBeVisible();
  await asking(page).getByRole("button", { name: "Cancel" }).click();
  await microphone(page).click();
  await speech.say("All off");
  await expect(page.getByText("Output 1 of each of 6 online devices is switched.")).toBeVisible();
  // Nothing may reach a device while the question is still open.
  expect(switches(line!)).toEqual([]);
  await button(page, "Yes").click();
  await expect.poll(() => switches(dock!)).toEqual([{ index: 0, value: 0 }]);
  // The wait for silent devices runs on the simulator's clock. The poll above first makes sure
  // that the commands are on their way, since time moved earlier wouldn't count for them.
  clock.advance(5000);
  await expect(status(page)).toHaveText(
    "2 devices did not answer (Yard lights, Freezer fan) 1 output asks first, so it was left as it is.",
  );
  expect([line!, pump!, sensor!].map(switches)).toEqual([[{ index: 1, value: 0 }], [], []]);
  await expectAccessible(page);

  await microphone(page).click();
  await speech.say("boiler pump चालू करो");
  await expect(page.getByText("Turn on Feed pump?")).toBeVisible();
  // Holds up one command for two seconds. That keeps "Turning on" on the screen long enough to be
  // seen, and lets the next command be given before the first is answered.
  simulator.trouble.requests({ path: "/api/plugins/rpc", delay: 2000, times: 1 });
  await button(page, "Yes").click();
  await expect(status(page)).toHaveText("Turning on Boiler pump");
  // A mistake: taking it back needs no confirmation, and is sent before the first command is answered.
  await microphone(page).click();
  await speech.say("Stop the boiler pump");
  await expect.poll(() => switches(pump!)).toEqual([0, 1, 0].map((value) => ({ index: 1, value })));

  await microphone(page).click();
  await speech.say("Turn on the reception light");
  // The 0 comes from "All off" earlier in this test, the 1 from this phrase.
  await expect.poll(() => switches(devices.named("KL1-3001")!)).toEqual([0, 1].map((on) => ({ id: 1, on })));

  await microphone(page).click();
  // Listening has to be under way first; otherwise the check after Escape would pass without
  // anything having been stopped.
  await expect.poll(speech.listensIn).toBe("en-IN");
  await page.keyboard.press("Escape");
  await expect.poll(speech.listensIn).toBeUndefined();
});

test("what could not be loaded, was refused or half done is told, and unknown marks ask", async ({
  page,
  simulator,
}) => {
  const { trouble } = simulator;
  const line = simulator.world.devices.named("KC8-1001")!;
  const speech = await scriptSpeech(page);
  const command = async (words: string) => {
    await microphone(page).click();
    await speech.say(words);
  };

  // Fails from the start, so the app can't know which outputs are marked to ask first.
  trouble.requests({ path: "/brand/api/devices/channels", status: 500 });
  await openAs(page, "demo", "/more");
  trouble.requests({ path: "/brand/api/scenes", status: 500 });
  await button(page, "Voice control").click();
  await speech.say("run pumps and fans off");
  await expect(status(page)).toContainText("Your devices and scenes could not be loaded.");
  trouble.clear();
  // Clearing removed both rules, and only this one returns: scenes load now, while the marks stay
  // unknown.
  trouble.requests({ path: "/brand/api/devices/channels", status: 500 });
  await command("run pumps and fans off");
  await expect(status(page)).toHaveText("“Pumps and fans off”: 1 didn't respond");

  await command("everything on");
  await button(page, "Yes").click();
  // Even after a general Yes, outputs that ask first are left out and counted, because one answer
  // for all doesn't confirm each of them.
  await expect(status(page)).toHaveText(
    "1 device did not answer (Freezer fan) 4 outputs ask first, so they were left as they are.",
  );
  // Named alone, the device brings a question of its own. After Cancel it must have received
  // nothing, neither from this command nor from "everything on".
  await command("packing line on");
  await asking(page).getByRole("button", { name: "Cancel" }).click();
  await expect(status(page)).toHaveText("Tap the microphone and speak");
  expect(switches(line)).toEqual([]);

  trouble.clear();
  // The request itself succeeds with status 200, and only the body says that the device failed.
  // The marks can be loaded again by now, so the same phrase no longer asks.
  trouble.requests({ path: "/api/plugins/rpc/twoway", status: 200, body: { success: false } });
  await command("packing line on");
  await expect(status(page)).toHaveText("Couldn’t reach Packing line");
  // A device with nothing to switch gets an explanation of its own and isn't reported as
  // unreachable.
  await command("office climate on");
  await expect(status(page)).toHaveText("Office climate: No outputs on this device.");
  await command("Start of shift");
  await expect(page.getByRole("alertdialog", { name: "Start of shift" })).toBeVisible();
});

test("somebody who may control nothing is offered no voice control", async ({ page }) => {
  await openAs(page, "viewer", "/more");
  // Finding the assistant's button first shows that the page has loaded, so the missing voice
  // control isn't just late.
  await expect(button(page, "AI voice assistant")).toBeVisible();
  await expect(button(page, "Voice control")).toHaveCount(0);
});

test("an assistant is unlinked at the second try, and its guide stays open while older links go", async ({
  page,
  simulator,
}) => {
  const card = (name: string) => page.getByRole("article", { name });
  const confirm = (name: string) => asking(page).getByRole("button", { name }).click();
  await openAs(page, "demo", "/integrations");
  await expect(card("Google Assistant")).toContainText("Linked since");
  await expect(card("Samsung SmartThings")).toContainText("Not offered yet");
  await expect(card("Samsung SmartThings").getByRole("button")).toHaveCount(0);
  await expect(page.getByText("Boiler pump")).toBeVisible();

  // Refuses only the first DELETE, so the same steps succeed when they are repeated below.
  simulator.trouble.requests({ path: "/brand/api/voice/google", method: "DELETE", status: 400, times: 1 });
  await card("Google Assistant").getByRole("button", { name: "Unlink" }).click();
  await confirm("Unlink");
  await expect(page.getByText("Not unlinked. Try again")).toBeVisible();
  await card("Google Assistant").getByRole("button", { name: "Unlink" }).click();
  await confirm("Unlink");
  await expect(page.getByText("Google Assistant unlinked")).toBeVisible();

  // The guide is opened before the older links are removed, so the check at the end can tell
  // whether the list's change closed it.
  await card("Google Assistant").getByRole("button", { name: "How to link" }).click();
  await button(page, "Remove").click();
  await confirm("Remove");
  await expect(page.getByText("Nothing yet. Once an assistant is linked")).toBeVisible();
  // The four steps of the guide must still be there after the list has become empty.
  await expect(card("Google Assistant").getByRole("listitem")).toHaveCount(4);
  await expectAccessible(page);
});
