/*
 * Holds spoken conversations with the assistant, from choosing a device and a voice to switching,
 * plan limits, silences and the offline engine. The scripted speech takes the place of the
 * browser's: a test says something, then waits for what the app speaks or for the language it
 * listens in. The last test runs in a browser of its own with a recorded sentence as microphone,
 * because there the app has to understand real sound. What reached the assistant and the device is
 * read from the simulator's world.
 */
import { resolve } from "node:path";
import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, launchBrowser, openAs, test } from "../journey";
import { scriptSpeech } from "../speech/scriptedSpeech";

const chooseVoice = async (page: Page, name: string) => {
  await button(page, "Assistant language").click();
  await page.getByRole("dialog").getByText(name, { exact: true }).click();
  // Waits until no dialog is left, since an open one would cover the button that is pressed next.
  await expect(page.locator("dialog")).toHaveCount(0);
};

test("a conversation switches a device, speaks and listens again; a limit is told; two silences pause it", async ({
  page,
  simulator,
}) => {
  const { devices, voice } = simulator.world;
  const pump = devices.named("KS1-2001")!;
  const speech = await scriptSpeech(page);
  await openAs(page, "demo", "/more");
  await button(page, "AI voice assistant").click();
  // Saying nothing counts as a silence. Two in a row pause the conversation, so the device and the
  // voice can be chosen while nobody is listening.
  await speech.say();
  await speech.say();
  await expect(button(page, "Tap me to talk")).toBeVisible();
  await button(page, "Choose a device to control").click();
  const found = page.getByRole("dialog").getByText("Boiler pump");
  await expect(found).toBeVisible();
  // The chosen device works even if it can't be looked up again.
  simulator.trouble.requests({ path: "/api/entitiesQuery/find", status: 500 });
  await found.click();
  await chooseVoice(page, "हिन्दी (Hindi)");

  await button(page, "Tap me to talk").click();
  await expect.poll(speech.listensIn).toBe("hi-IN");
  await speech.say("switch it off");
  await expect(page.getByText("✓ Boiler pump off")).toBeVisible();
  await expectAccessible(page);
  await speech.hear("Boiler pump is off now.");
  // Output 1 set to 0 is "off". Only the last command counts here, as the device may have received
  // others before.
  expect(pump.received.at(-1)).toMatchObject({ method: "setOutput", params: { index: 1, value: 0 } });
  const asked = { role: "user", content: "switch it off" };
  // The whole list is compared, so this also shows that the two silences at the start sent nothing
  // to the assistant.
  expect(voice.chats).toEqual([{ messages: [asked], deviceId: pump.record.id, deviceName: "Boiler pump" }]);
  simulator.trouble.clear();

  simulator.trouble.requests({ path: "/brand/api/ai/chat", status: 429, times: 1 });
  await speech.say("and on again");
  await speech.hear("The AI plan limit was reached. Try again later or upgrade the plan.");
  await speech.say();
  await speech.say();
  await expect(button(page, "Tap me to talk")).toHaveAttribute("data-mood", "sad");
  expect(await speech.listensIn()).toBeUndefined();

  // The choices outlive the page, and leaving it ends the speech.
  await page.reload();
  // Nobody taps after the reload: the page listens by itself, and still in Hindi.
  await expect.poll(speech.listensIn).toBe("hi-IN");
  await speech.say("hello");
  await expect(button(page, "Boiler pump")).toBeVisible();
  await expect.poll(speech.speaking).toContain("I can switch");
  await button(page, "End the conversation").click();
  await expect(page).toHaveURL("/more");
  await expect.poll(speech.speaking).toBeUndefined();
});

/** Its microphone plays a spoken sentence each time that it is opened. */
const withMicrophone = test.extend({
  // The microphone's recording is given when a browser starts, so the worker's shared browser
  // can't be used, and this page gets its own. The flags also answer the permission question and
  // play the file once instead of in a loop.
  page: async ({ world, app, viewport }, use) => {
    const browser = await launchBrowser(
      world,
      "--use-fake-ui-for-media-stream",
      "--use-fake-device-for-media-stream",
      `--use-file-for-fake-audio-capture=${resolve(import.meta.dirname, "../speech/sentence.wav")}%noloop`,
    );
    await use(await browser.newPage({ baseURL: app, viewport }));
    await browser.close();
  },
});

withMicrophone(
  "the offline engine falls back while its archive is broken, then hears alone, with one download",
  async ({ page, simulator }) => {
    const { chats, models } = simulator.world.voice;
    const speech = await scriptSpeech(page);
    models.broken = true;
    await openAs(page, "demo", "/aiVoice");
    await speech.say();
    await speech.say();
    await chooseVoice(page, "On-device (offline)");
    await button(page, "Tap me to talk").click();
    await expect(
      page.getByText("The offline model is not available, so Google is used for now."),
    ).toBeVisible();
    await speech.say("what is offline");
    await expect.poll(speech.speaking).toBe("Offline: Freezer fan.");

    models.broken = false;
    // Empties the simulator's own list in place, so that attempts made while the archive was
    // broken don't count in the comparison below.
    models.downloads.length = 0;
    // Runs in each document loaded from now on. Without the browser's recogniser there is nothing
    // to fall back on, so the words can only come from the offline engine.
    await page.addInitScript(() =>
      Object.assign(window, { SpeechRecognition: undefined, webkitSpeechRecognition: undefined }),
    );
    // The visit is also the index of its chat: chats[0] is the question about offline devices, and
    // each reload adds one.
    for (const visit of [1, 2]) {
      await page.reload();
      await expect.poll(speech.speaking).toBe("Boiler pump is on now.");
      expect(chats[visit]).toEqual({ messages: [{ role: "user", content: "turn on the boiler pump" }] });
    }
    // Two visits but one download: the second visit must use the archive that the first one kept.
    expect(models.downloads).toEqual(["vosk-model-small-en-in-0.4.zip"]);

    const engines = () => page.workers().filter((worker) => worker.url().includes("vosk")).length;
    expect(engines()).toBe(1);
    await button(page, "End the conversation").click();
    await expect.poll(engines).toBe(0);
  },
);
