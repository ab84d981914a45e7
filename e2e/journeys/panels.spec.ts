/*
 * Covers the list of panels and the console of a single one: linking by QR code, handing over a
 * site's devices, commands, plugins, backups and what a viewer may do. Results are checked on the
 * page and at the simulated device, where handedTo reads the list stored as an attribute and asked
 * reads the calls received. answerTo replaces one answer in the browser, while simulator.trouble
 * makes the server side fail or fall silent. The page and the simulator have separate clocks, and
 * some tests must move both.
 */
import { type Device, NEW_PANEL, NEW_PANEL_CLAIM } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { button, comeBack, expect, expectAccessible, gate, loseAnswer, openAs, test } from "../journey";
import { holdBeforeCamera } from "../qrCode";

const card = (page: Page, name: string) => page.getByRole("region", { name });
const row = (page: Page, hasText: string) => page.getByRole("listitem").filter({ hasText });

/**
 * The code is put before the camera first, so it is already there when the click starts the
 * scanner.
 */
const scan = async (page: Page, text: string, by = "Scan a panel's QR") => {
  await holdBeforeCamera(page, text);
  await button(page, by).click();
};

/**
 * Gives undefined when no list was ever stored, which the tests use to tell "nothing was sent"
 * from an empty list.
 */
const handedTo = ({ attributes }: Device) =>
  (attributes.get("panel_setup", "SHARED_SCOPE")?.value as { devices: { name: string }[] } | undefined)
    ?.devices;

/** Sets the panel's answer to the next call of a method, whatever else its page asks in the meantime. */
const answerTo = async (page: Page, method: string, json: object, when?: Promise<void>) => {
  let isDone = false;
  await page.route("**/rpc/twoway/*", async (route) => {
    // The quotes make the whole method name match, so a longer name that merely contains it
    // passes.
    if (isDone || !route.request().postData()?.includes(`"${method}"`)) return route.fallback();
    // Marked as done before the wait, so a second call of the method that comes during the wait
    // goes to the panel and isn't held as well.
    isDone = true;
    await when;
    return route.fulfill({ json });
  });
};

const asked = ({ received }: Device, method: string) => received.filter((call) => call.method === method);

test("a scanned panel is linked, gets the devices of its site, and opens when it is scanned again", async ({
  page,
  simulator,
}) => {
  const { devices } = simulator.world;
  const impostor = devices.named("KS1-2001")!;
  // Another device carries the new panel's name as its label. The page must not take it for the
  // panel, which the last check on the impostor confirms.
  impostor.record.label = NEW_PANEL.name;
  await openAs(page, "demo", "/panels");
  await scan(page, "https://example.com/menu");
  await expect(page.getByText("On the panel, open Settings")).toBeVisible();

  await scan(page, NEW_PANEL_CLAIM);
  await expect(page.getByText(/^Panel linked, and \d+ devices sent to it/)).toBeVisible();
  await expect(page.getByRole("heading", { name: NEW_PANEL.name })).toBeVisible();
  const panel = devices.named(NEW_PANEL.name)!;
  const { ip, token } = devices.network.pairingOf(devices.named("KC8-1001")!)!;
  // The entry carries the name that people gave the board, not KC8-1001, with the address and
  // token from its pairing.
  expect(handedTo(panel)).toContainEqual({ name: "Packing line", host: ip, token });
  // The devices go out twice, as a stored attribute and as one addDevice call each, and both must
  // hold the same entries in the same order.
  expect(asked(panel, "addDevice").map(({ params }) => params)).toEqual(handedTo(panel));
  expect(handedTo(panel)?.filter(({ name }) => /panel|display|Dock/.test(name))).toEqual([]);
  expect(handedTo(impostor)).toBeUndefined();

  await page.goBack();
  await expect(button(page, `Open ${NEW_PANEL.name}`)).toBeVisible();
  // The panel now belongs to the account, so the same code opens its page and doesn't start a
  // second claim.
  await scan(page, NEW_PANEL_CLAIM);
  await expect(page.getByRole("heading", { name: NEW_PANEL.name, level: 1 })).toBeVisible();
});

test("linking ends although the platform stops answering after the claim", async ({ page }) => {
  await page.clock.install();
  await openAs(page, "demo", "/panels");
  await expect(button(page, "Open Entrance panel")).toBeVisible();
  // This handler neither answers nor passes the request on, so the call stays open with no error
  // for the page to react to.
  await page.route("**/deviceInfos*", () => undefined);
  const stuck = page.waitForRequest("**/deviceInfos*");
  await scan(page, NEW_PANEL_CLAIM);
  // The time may jump only once the call is hanging. Earlier, the page's own time limit might not
  // have started yet.
  await stuck;
  await page.clock.fastForward(30_000);
  // Exact, because the message for a complete success begins with the same words and goes on with
  // the number of devices.
  await expect(page.getByText("Panel linked", { exact: true })).toBeVisible();
  await expect(card(page, "On the panel")).toBeVisible();
});

test("a panel is linked and sent its devices though no answer says so", async ({ page, simulator }) => {
  await openAs(page, "demo", "/panels");
  await loseAnswer(page, simulator, "/api/claim");
  await scan(page, NEW_PANEL_CLAIM);
  await expect(page.getByText(/^Panel linked, and/)).toBeVisible();
  await expect(card(page, "On the panel")).toBeVisible();
  await page.goBack();
  await loseAnswer(page, simulator, "/SHARED_SCOPE");
  await button(page, "Send my devices").first().click();
  await expect(page.getByText(/^Sent to the panel/)).toBeVisible();
  // Both the write and the attribute calls are cut off, so the page has no way to check what
  // arrived. Its message must therefore leave the outcome open.
  await page.route(/SHARED_SCOPE$|values\/attributes/, (route) => route.abort());
  await button(page, "Send my devices").nth(1).click();
  await expect(page.getByText(/^No answer from .+ It may have been done all the same\.$/)).toBeVisible();
});

test("a panel's code also works where devices are added", async ({ page }) => {
  await openAs(page, "demo", "/provisioningLanding");
  await scan(page, NEW_PANEL_CLAIM, "Scan QR code");
  await expect(card(page, "On the panel")).toBeVisible();
});

test("an offline panel is sent its own site's devices only, and none after a failed read", async ({
  page,
  simulator,
}) => {
  const { device } = simulator.world.panels.offline;
  await openAs(page, "admin", "/panels");
  // By name, the gatehouse is the third.
  const send = button(page, "Send my devices").nth(2);
  await expect(send).toBeVisible();

  // Fails a single time, so just the reading of the panel's site breaks. The second attempt gets
  // past that and fails at the search for devices.
  simulator.trouble.requests({ path: "/api/device/info/", status: 500, times: 1 });
  await send.click();
  await expect(page.getByText("The panel’s site could not be read")).toBeVisible();
  // Every call fails, because other parts of the page use the same address.
  simulator.trouble.requests({ path: "/api/entitiesQuery/find", status: 500 });
  await send.click();
  await expect(page.getByText("The devices were not sent")).toBeVisible();
  simulator.trouble.clear();
  // Neither failed attempt may have stored anything, not even an empty list.
  expect(handedTo(device)).toBeUndefined();

  await send.click();
  // [^]* also matches line breaks, so the two parts of the message may stand on separate lines.
  await expect(
    page.getByText(/Sent to the panel: 3\.[^]*devices at other sites were not sent/),
  ).toBeVisible();
  expect(handedTo(device)?.map(({ name }) => name)).toEqual([
    "Dock controller",
    "High rack climate",
    "Yard lights",
  ]);
});

test("a panel is locked, looked at, given a plugin and backed up", async ({ page, simulator }) => {
  const { id, device } = simulator.world.panels.hub;
  await page.clock.install();
  await openAs(page, "demo", `/panels/${id}`);
  await button(page, "Lock").click();
  await expect(page.getByText("The panel is locked")).toBeVisible();
  await expect(page.getByText("Locked", { exact: true })).toBeVisible();
  await button(page, "Screenshot").click();
  // A natural width of 1280 shows that the picture was really decoded. An image element with
  // broken data would be visible too, but with a width of 0.
  await expect(page.getByAltText("What the panel's screen shows")).toHaveJSProperty("naturalWidth", 1280);

  await button(page, "Alert").click();
  await page.getByLabel("Heading").fill(" Gas leak ");
  await page.getByLabel("Critical, with sound").check();
  await button(page, "Send").click();
  await expect(page.getByText("Alert shown on the panel")).toBeVisible();
  // The heading arrives without its spaces, the text left empty is sent as an empty string, and
  // the critical box turns into sev 2.
  expect(asked(device, "alert")[0]?.params).toEqual({ title: "Gas leak", text: "", sev: 2 });
  await button(page, "Show…").click();
  await page.getByRole("dialog").getByText("Yard camera").click();
  await expect(page.getByText("Showing Yard camera")).toBeVisible();

  await button(row(page, "Closing round"), "Run now").click();
  await expect(row(page, "Closing round")).toContainText("Running");
  await button(row(page, "Zigbee"), "Install").click();
  await expect(row(page, "Zigbee")).toContainText(/Installing \d+%/);
  // The simulator's clock finishes the installation and the flow on the panel. The page's clock
  // then has to move as well, so that its timer reads the lists again.
  simulator.clock.advance(10_000);
  await page.clock.fastForward(4000);
  await expect(row(page, "Zigbee")).toContainText("Running");
  await expect(row(page, "Closing round")).not.toContainText("Running");
  // Counts how often each of the two lists has been read. The count is taken once nothing is
  // running any more and must be unchanged ten seconds and a backup later, which shows that the
  // repeated reading has stopped.
  const reads = () => ["plugins.list", "flows.list"].map((method) => asked(device, method).length);
  const whenAllEnded = reads();
  await page.clock.fastForward(10_000);

  await button(page, "Back up now").click();
  await expect(page.getByText("Backed up: on the panel, in Rivered")).toBeVisible();
  await expect(card(page, "Backups").getByRole("listitem")).toHaveCount(4);
  expect(reads()).toEqual(whenAllEnded);
  await expectAccessible(page);
});

test("a silent panel may have done what it was told, and the buttons come back", async ({
  page,
  simulator,
}) => {
  const { id } = simulator.world.panels.display;
  await openAs(page, "demo", `/panels/${id}`);
  await expect(button(page, "Wake")).toBeEnabled();
  await expect(card(page, "Plugins")).toHaveCount(0);
  simulator.trouble.silenceDevice(id);
  await button(page, "Reload").click();
  await expect(button(page, "Wake")).toBeDisabled();
  // The command may reach the simulator only after the first step of its clock, so the step is
  // repeated until the time limit has passed. The short inner timeout keeps each round quick.
  await expect(async () => {
    simulator.clock.advance(20_000);
    await expect(page.getByText(/^No answer from .* may have been done/)).toBeVisible({ timeout: 500 });
  }).toPass();
  await expect(button(page, "Wake")).toBeEnabled();
});

test("the bridge and a plugin are switched, and a broken screenshot is a failure", async ({
  page,
  simulator,
}) => {
  const { id, device } = simulator.world.panels.hub;
  await openAs(page, "demo", `/panels/${id}`);
  const bridge = page.getByRole("switch", { name: "Its devices in Rivered" });
  const answer = gate();
  // The answer is held back to show the switch in its new position first. When the refusal comes,
  // it has to return to on.
  await answerTo(page, "bridge.settings", { ok: false, err: "bridge.busy" }, answer.opened);
  await bridge.click();
  await expect(bridge).not.toBeChecked();
  answer.open();
  await expect(page.getByText("The panel did not do it: bridge.busy")).toBeVisible();
  await expect(bridge).toBeChecked();
  // answerTo has used up its one answer, so this click reaches the panel and takes effect.
  await bridge.click();
  await expect(page.getByText("Off: switched off on the panel or here.")).toBeVisible();
  await button(row(page, "MQTT broker"), "Stop").click();
  await expect(row(page, "MQTT broker")).toContainText("Switched off");

  // The reply looks like a success, but its data is no picture, so the page must report a failure
  // and not show a broken image.
  await answerTo(page, "screenshot", { image: btoa("no picture") });
  await button(page, "Screenshot").click();
  await expect(page.getByText("The panel did not do it")).toBeVisible();

  await button(page, "Restart Windows").click();
  // The first click merely opens the question. The command may leave only after the button of the
  // same name in the dialog is pressed.
  expect(asked(device, "reboot")).toEqual([]);
  await button(page.getByRole("alertdialog"), "Restart Windows").click();
  await expect(page.getByText("The panel is restarting")).toBeVisible();
});

test("the cards of a panel that was away read once it is back", async ({ page, simulator }) => {
  const { id, device } = simulator.world.panels.offline;
  await openAs(page, "admin", `/panels/${id}`);
  await expect(button(page, "Lock")).toBeDisabled();
  // This setting can be changed while the panel is offline, unlike the Lock button, which needs
  // the panel itself.
  await page.getByRole("switch", { name: "Keep backups in Rivered" }).click();
  await expect(page.getByText("None kept yet.")).toBeVisible();

  // The panel is connected before the page is looked at again, so the readings made on return find
  // it there.
  device.connect();
  await comeBack(page);
  await expect(row(page, "Frost guard")).toBeVisible();
  await expect(row(page, "MQTT broker")).toBeVisible();
  await expect(page.getByText("running on the panel")).toBeVisible();
  await expect(page.getByText("Last backup:")).toBeVisible();
});

test("who may not control devices only looks at the panels and their consoles", async ({ page }) => {
  await openAs(page, "viewer", "/more");
  await button(page, "Panels").click();
  await expect(button(page, /^Open /)).toHaveCount(2);
  await expect(button(page, /^(Send my devices|Scan a panel's QR)$/)).toHaveCount(0);
  await button(page, "Open Entrance panel").click();
  await expect(page.getByRole("switch")).toHaveCount(7);
  // Waits for a row of the plugin list, so the count of usable controls isn't taken while the
  // cards are still empty.
  await expect(row(page, "Zigbee")).toBeVisible();
  await expect(page.getByRole("region").locator(":is(button, input):enabled")).toHaveCount(2);
  // and() keeps the elements that fit both locators. Two enabled controls above and two enabled
  // Refresh buttons here mean that a viewer can use nothing else in the cards, although seven
  // switches are shown.
  await expect(button(page, "Refresh").and(page.locator(":enabled"))).toHaveCount(2);
});
