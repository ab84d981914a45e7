/*
 * Works alarms from a reading or a report by hand to the end: acknowledging, assigning, shelving,
 * escalating, clearing, and adding notes and work orders. The first group of tests runs at phone
 * and at tablet size, where the detail is either a page of its own or a pane beside the list, and
 * the helpers hide that difference. Three times play a part: the simulator's clock drives alarms,
 * shelves and escalations, the page's clock or comeBack makes the app load again, and real time
 * passes in between. Lost, refused and held answers check that nothing is done twice or shown out
 * of date.
 */
import type { Locator, Page } from "@playwright/test";
import { button, comeBack, expect, expectAccessible, gate, loseAnswer, openAs, test } from "../journey";
import { notePlace, readOn } from "../longList";

const minute = 60_000;
const screens = { phone: { width: 390, height: 844 }, tablet: { width: 1180, height: 820 } };

const card = (page: Page, name: string) => page.getByRole("article", { name, exact: true });
/**
 * The status buttons carry a count after their name, as in "Mine: 2", so only the start of the
 * name is compared.
 */
const chooseView = (page: Page, name: string) =>
  button(page.getByRole("group", { name: "Status" }), new RegExp(`^${name}`)).click();
const openAlarm = (page: Page, type: string) =>
  button(card(page, type).first(), new RegExp(`^${type}`)).click({ position: { x: 80, y: 24 } });
/** A page of its own on the phone, the second pane on the tablet. */
const detail = (page: Page) =>
  page
    .getByRole("main")
    .or(page.getByRole("region", { name: "Details" }))
    .filter({ has: page.getByRole("heading", { name: "History" }) });
/**
 * Goes back only from an address that belongs to an alarm. Otherwise the list is still on the
 * screen, and going back would leave it.
 */
const backToList = async (page: Page) => page.url().includes("alarmDetails") && (await page.goBack());

const activeCount = async (page: Page) =>
  Number.parseInt(await page.getByText(/active · \d+ need attention/).innerText(), 10);

/** Drags a card sideways by a share of its width, with a finger. */
const swipe = async (page: Page, row: Locator, share: number) => {
  // The box is measured after scrolling because touches are placed by their position on the
  // screen, and scrolling moves the card.
  await row.scrollIntoViewIfNeeded();
  const { x, y, width } = (await row.boundingBox())!;
  // Playwright can tap but has no drag with a finger, so the touches are sent through Chromium's
  // own debugging protocol.
  const devtools = await page.context().newCDPSession(page);
  // Starts in the middle of the card and moves a sixth of the way with each step. On a card 360
  // wide, a share of 0.4 ends 144 to the right of the middle, in steps of 24. A negative share
  // goes left, and beyond 0.5 either way the finger would leave the card.
  const finger = (step: number) => [{ x: x + width * (0.5 + (share * step) / 6), y: y + 30 }];
  await devtools.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: finger(0) });
  for (let step = 1; step <= 6; step++)
    await devtools.send("Input.dispatchTouchEvent", { type: "touchMove", touchPoints: finger(step) });
  // A touchEnd must list no touch points, as the finger is gone.
  await devtools.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
};
const uncovered = (row: Locator) => row.locator("[data-swipe-action]");

for (const [name, viewport] of Object.entries(screens))
  test.describe(`on a ${name}`, () => {
    // Kept as a constant because a context opened by hand gets the same screen further down.
    const screen = { viewport, hasTouch: true };
    test.use(screen);

    test("a reading crosses its limit, and its alarm is worked until it is cleared", async ({
      page,
      simulator,
    }) => {
      await page.clock.install();
      await openAs(page, "demo", "/alarms");
      const before = await activeCount(page);
      await expectAccessible(page);

      // The order matters: the reading comes first, then the simulator's clock lets it raise the
      // alarm, and only then does the page's clock make the list load again.
      simulator.world.devices.named("KT1-4001")!.measure("temperature", 13.5);
      simulator.clock.advance(10_000);
      await page.clock.fastForward(minute);
      const hot = card(page, "High temperature");
      await expect(hot).toContainText("Needs attention");

      // The swipe only uncovers the button. Nothing is acknowledged until that button is pressed.
      await swipe(page, hot, 0.4);
      await expect(uncovered(hot)).toHaveText("Acknowledge");
      await uncovered(hot).click();
      await expect(hot).toContainText("Acknowledged · for");
      // An acknowledged alarm is still active, so the count stays one higher until the alarm is
      // cleared.
      expect(await activeCount(page)).toBe(before + 1);

      await openAlarm(page, "High temperature");
      await expect(page.getByRole("heading", { name: "Alarm", exact: true })).toBeFocused();
      await expect(detail(page)).toContainText("Temperature read 13.5, past the line at 12.");
      await expect(detail(page)).toContainText("Check that the chill room door is shut");
      await expectAccessible(page);
      // Holds back each new answer for the list, starting before "Clear" is pressed. The list
      // therefore has to drop the alarm from what the app itself knows, without waiting for the
      // server.
      const list = gate();
      await page.route("**/alarms/list?*", (route) => list.opened.then(() => route.fallback()));
      await button(detail(page), "Clear").click();
      // Given an array, toHaveText wants exactly these entries in this order, the newest first.
      await expect(detail(page).getByRole("listitem")).toHaveText([
        /^Cleared.*Dana Meyer/,
        /^Acknowledged.*Dana Meyer/,
        /^Notified \d+ people/,
        /^Raised as Critical/,
      ]);
      await backToList(page);
      // A list that isn't drawn yet would also hide the cleared alarm, so another card has to be
      // visible first.
      await expect(card(page, "Door left open")).toBeVisible();
      await expect(hot).toBeHidden();
      list.open();
      await expect.poll(() => activeCount(page)).toBe(before);
    });

    test("one hands an alarm on and shelves it; the other finds it when the shelf has ended", async ({
      page,
      browser,
      simulator,
    }) => {
      // A second context keeps its own sign-in, so two people use the same simulator at once.
      const other = await (await browser.newContext(screen)).newPage();
      await Promise.all([openAs(page, "admin", "/alarms"), openAs(other, "demo", "/alarms")]);
      await openAlarm(page, "Door left open");
      await button(page, "Assign").click();
      await page.getByRole("dialog").getByText("Dana Meyer").click();
      await expect(detail(page)).toContainText("Responsible: Dana Meyer");
      await button(page, "Shelve").click();
      await page.getByLabel("Why (optional)").fill("Delivery at the door");
      await button(page, "15 min").click();
      await expect(detail(page)).toContainText("by Ada Okafor. Nobody is told about it");
      // The note is typed but not sent yet. On the tablet the following steps try to lose it, by
      // opening another alarm and by turning the screen.
      await page.getByPlaceholder("Add a note").fill("Shut it when the lorry has gone");
      // Only the tablet has the list beside the open alarm, so only there can another card be
      // pressed with a note half written.
      if (name === "tablet") {
        await openAlarm(page, "Device offline");
        await button(page.getByRole("alertdialog"), "Cancel").click();
        // In portrait there is no room for the list. The open alarm keeps its state.
        await page.setViewportSize({ width: viewport.height, height: viewport.width });
        await expect(button(page, "Raise")).toBeHidden();
        await expect(page.getByPlaceholder("Add a note")).toHaveValue(/lorry/);
      }
      await button(page, "Add note").click();
      await expect(page.getByPlaceholder("Add a note")).toBeEmpty();

      await chooseView(other, "Mine");
      // "Door left open" now belongs to Dana too, but while it is shelved it stays out of her
      // list.
      await expect(other.getByRole("article")).toHaveText([/Device offline/]);
      // Ends the shelf on the simulator's clock. No time has passed for the page itself, so it is
      // reloaded, and the view is chosen anew.
      simulator.clock.advance(15 * minute);
      await other.reload();
      await chooseView(other, "Mine");
      await expect(other.getByRole("article")).toHaveText([/Door left open/, /Device offline/]);
      await openAlarm(other, "Door left open");
      for (const line of [
        "Back from the shelf",
        "when the lorry has gone",
        "Shelved for 15 min: Delivery at",
      ])
        await expect(detail(other)).toContainText(line);
      await backToList(other);
      await expect(button(other, /^Mine: \d+$/)).toHaveAttribute("aria-pressed", "true");
      await other.context().close();
    });

    test("an account without the features gets no buttons and no swipes", async ({ page, simulator }) => {
      const { entitlements, people } = simulator.world;
      const features = ["create", "ack", "clear", "shelve", "assign", "comment"].map(
        (step) => `alarm.${step}`,
      );
      entitlements.withhold(people.demo.viewer.id, ...features, "module.maintenance");
      await openAs(page, "viewer", "/alarms");
      const door = card(page, "Door left open");
      // The one button left is the one that opens the alarm; the card offers no action.
      await expect(door.getByRole("button")).toHaveCount(1);
      await expect(button(page, "Raise")).toBeHidden();
      await swipe(page, door, -0.4);
      await expect(uncovered(door)).toBeHidden();

      await openAlarm(page, "Door left open");
      await expect(detail(page)).toContainText("Raised as Major");
      // Follows the check for "Raised as Major", because a detail that hasn't loaded would have no
      // buttons either.
      await expect(button(detail(page), /Acknowledge|Clear|Shelve|Assign|Work order/)).toHaveCount(0);
      await expect(detail(page).getByRole("textbox")).toBeHidden();
    });

    test("without the backend the list tells its age, and nothing typed is lost", async ({
      page,
      simulator,
    }) => {
      await openAs(page, "demo", "/alarms");
      await expect(card(page, "Door left open")).toBeVisible();
      // Only requests for alarms are lost. The session and the rest of the app still get their
      // answers.
      simulator.trouble.requests({ path: "/brand/api/alarms", drop: true });
      // Repeated until the cached copy has been written.
      await expect(async () => {
        await page.reload();
        await expect(page.getByText(/Last known at \d\d:\d\d/)).toBeVisible({ timeout: 3000 });
      }).toPass();

      // This view was never loaded, so there is no copy of it. It has to say so, and must not show
      // the cards of the view before.
      await chooseView(page, "Need attention");
      await expect(page.getByText("Alarms not loaded")).toBeVisible();
      await expect(page.getByRole("article")).toHaveCount(0);

      await chooseView(page, "Active");
      await openAlarm(page, "Door left open");
      await expect(detail(page).getByRole("alert")).toContainText("No connection");
      const note = page.getByPlaceholder("Add a note");
      await note.fill("The seal is iced up");
      await button(page, "Add note").click();
      // One message is for the alarm that couldn't be refreshed, the other for the note that
      // wasn't sent. Typing on removes the second and leaves the first.
      await expect(page.getByText("No connection. Check your network and try again.")).toHaveCount(2);
      await expect(note).toHaveValue("The seal is iced up");
      // Who writes on has heard it.
      await note.fill("The seal is iced up, and torn");
      await expect(page.getByText("No connection. Check your network and try again.")).toHaveCount(1);

      simulator.trouble.clear();
      await button(page, "Add note").click();
      await expect(detail(page).getByRole("listitem").first()).toContainText("The seal is iced up");
    });

    test("a policy that is put right escalates an alarm until it is acknowledged", async ({
      page,
      simulator,
    }) => {
      await openAs(page, "demo", "/alarmEscalation");
      await button(page, "New policy").click();
      await page.getByLabel("Name").fill("Offices");
      await page.getByLabel("Alarm type contains").fill("office");
      // A new policy already has its first step, so the indexes 0 and 1 stand for "step 2" and
      // "step 3".
      for (const [step, title] of ["Caretaker", "Manager"].entries()) {
        await button(page, "Add step").click();
        await page
          .getByRole("group", { name: `step ${step + 2}` })
          .getByLabel("Title")
          .fill(title);
      }
      const lastMinutes = page.getByLabel("After (min)").last();
      // Ten minutes puts the last step no later than the one before it, so the policy is refused
      // and the form stays open to be corrected.
      await lastMinutes.fill("10");
      await button(page, "Save").click();
      await expect(page.getByText("Steps must go up in time order")).toBeVisible();
      await lastMinutes.fill("45");
      await button(page, "Save").click();
      await expect(card(page, "Offices")).toContainText(
        "+45 minManager · tells everyone who can see the site",
      );

      simulator.world.devices.named("KT1-4002")!.measure("temperature", 31);
      const running = card(page, "Office too warm");
      // The waits add up: step 1 has run after 1 minute and step 2 after 16. The third step is due
      // only at 45.
      for (const [wait, step] of [
        [minute, "step 1"],
        [15 * minute, "step 2"],
      ] as const) {
        simulator.clock.advance(wait);
        await page.reload();
        await expect(running).toContainText(`Offices · ${step}`);
      }
      await expectAccessible(page);
      await button(running, "Acknowledge").click();
      await expect(running).toBeHidden();

      // Now 56 minutes have passed, beyond the 45 of the third step. The history below has no
      // entry for it, which shows that the acknowledgement stopped the escalation.
      simulator.clock.advance(40 * minute);
      await page.goto("/alarms");
      await page.getByRole("searchbox").fill("office");
      await expect(page.getByText("1 of 1")).toBeVisible();
      await openAlarm(page, "Office too warm");
      await expect(detail(page).getByRole("listitem")).toHaveText([
        /^Acknowledged/,
        /^Escalation step 2 \(Caretaker\): told \d+ people - Dana Meyer, Ada Okafor and \d+ more/,
        /^Escalation step 1 \(Alarm raised\)/,
        /^Notified/,
        /^Raised as Minor/,
      ]);
    });
  });

test.describe("on a phone", () => {
  test.use({ viewport: screens.phone, hasTouch: true });

  test("an alarm is raised by hand, and gets a work order", async ({ page, simulator }) => {
    await openAs(page, "demo", "/alarms");
    await button(page, "Raise").click();
    await page.getByLabel("What is wrong").fill(" Smell of gas ");
    // A description isn't enough; the button waits for the rest of the form, such as the device.
    await expect(button(page, "Raise alarm")).toBeDisabled();
    await page.getByRole("dialog").getByLabel("Device").click();
    // The list of devices opens as a second dialog over the form, so the last one is searched.
    await page.getByRole("dialog").last().getByText("Boiler pump").click();
    await button(page.getByRole("dialog"), "Critical").click();
    simulator.trouble.requests({ path: "/brand/api/alarms/raise", status: 400, times: 1 });
    await button(page, "Raise alarm").click();
    await expect(page.getByText("The alarm was not raised.")).toBeVisible();
    // The misspelt alarm is raised, but its answer is lost. The corrected second try must change
    // that alarm, so in the end there is a card for "Smell of gas" and none for "Smel of gas".
    await page.getByLabel("What is wrong").fill("Smel of gas");
    await loseAnswer(page, simulator, "alarms/raise");
    await button(page, "Raise alarm").click();
    await expect(page.getByRole("dialog")).toContainText("No connection");
    await page.getByLabel("What is wrong").fill(" Smell of gas ");
    await button(page, "Raise alarm").click();
    await expect(page.getByText("Alarm raised: Smell of gas")).toBeVisible();
    await expect(card(page, "Smell of gas")).toBeVisible();
    await expect(card(page, "Smel of gas")).toBeHidden();

    await openAlarm(page, "Smell of gas");
    await expect(detail(page)).toContainText("Raised by hand by Dana Meyer");
    await button(page, "Work order").click();
    // A day has 1,440 minutes, so this is three days from now. The first ten characters of the ISO
    // text are the date, in UTC.
    await page
      .getByLabel("Due date")
      .fill(new Date(Date.now() + 3 * 1440 * minute).toISOString().slice(0, 10));
    // Again the order is made while the page sees a failure. Pressing once more must not make a
    // second one, which the length of workOrders confirms at the end.
    await loseAnswer(page, simulator, "work-order");
    await button(page, "Raise work order").click();
    await expect(page.getByRole("dialog")).toContainText("No connection");
    await button(page, "Raise work order").click();
    await expect(page.getByRole("dialog")).toBeHidden();
    await expect(detail(page)).toContainText(/Smell of gas on Boiler pumpUrgent · due/);
    const [alarm] = [...simulator.world.alarms.all.values()].filter(({ type }) => type === "Smell of gas");
    expect(alarm?.workOrders).toHaveLength(1);
  });

  test("the search's address opens the list ready for typing", async ({ page }) => {
    await openAs(page, "demo", "/alarms?search=true");
    await expect(page.getByRole("searchbox")).toBeFocused();
    // Typed without pressing the field first, so the letters arrive only if the search really has
    // the focus.
    await page.keyboard.type("door left");
    await expect(page.getByRole("article")).toHaveText([/Door left open/]);
  });

  test("an alarm that is opened again never shows as it was at the last visit", async ({
    page,
    simulator,
  }) => {
    await openAs(page, "demo", "/alarms");
    await openAlarm(page, "Door left open");
    await expect(detail(page)).toContainText("Raised as Major");
    await page.goBack();
    await button(card(page, "Door left open"), "Acknowledge").click();
    await expect(card(page, "Door left open")).toContainText("Acknowledged · for");

    // From here the alarm can't be loaded again. The page has what it knew from the first visit,
    // when the alarm wasn't acknowledged, and must still take the later acknowledgement from the
    // list into account.
    simulator.trouble.requests({ path: "/brand/api/alarms", drop: true });
    await openAlarm(page, "Door left open");
    await expect(button(detail(page), "Clear")).toBeVisible();
    await expect(button(detail(page), "Acknowledge")).toBeHidden();

    simulator.trouble.clear();
    // Removes all alarms on the server while one is open. The requests have to work again first,
    // because a lost answer wouldn't tell the page that the alarm is gone.
    simulator.world.alarms.all.clear();
    await comeBack(page);
    await expect(page.getByText("This alert no longer exists.")).toBeVisible();
    await expect(button(page, "Clear")).toBeHidden();
  });

  test("a policy names its site; it is switched off and deleted, and the change log tells", async ({
    page,
  }) => {
    await openAs(page, "admin", "/alarmEscalation");
    const doors = card(page, "Doors of cold rooms");
    await expect(doors).toContainText("Harbour plant · 3 steps");
    await doors.getByRole("switch").click();
    await expect(doors.getByRole("switch")).not.toBeChecked();
    await button(doors, "Delete").click();
    // Accepts either kind of dialog for the confirmation; what matters is the button in it.
    await button(page.getByRole("dialog").or(page.getByRole("alertdialog")), "Delete").click();
    await expect(doors).toBeHidden();

    await page.goto("/changeFeed");
    // Exactly two entries, the newest first: the deletion stands above the switching off.
    await expect(button(page, /Doors of cold rooms/)).toHaveText([/deleted/, /turned off/]);
  });

  test("the reader keeps pages and place through a refresh and a visit to an alarm", async ({
    page,
    simulator,
  }) => {
    await openAs(page, "admin", "/alarms");
    await chooseView(page, "All");
    await readOn(page, 5500);
    // A card with buttons is higher than its neighbours: just above the screen it is the hardest case.
    const high = page.getByRole("article").filter({ has: button(page, "Clear") });
    // Only cards near the screen are in the document, so one with a "Clear" button may not exist
    // yet. Each try scrolls 300 pixels further, with 60 ms in between for new cards to be drawn.
    await expect
      .poll(() => page.evaluate(() => scrollBy(0, 300)).then(() => high.count()), { intervals: [60] })
      .toBeGreaterThan(0);
    // Puts the top of that card 600 pixels above the screen. If it is at 500 now, the page scrolls
    // by 1,100 and it ends at -600.
    await high.first().evaluate((row) => scrollBy(0, row.getBoundingClientRect().top + 600));
    const place = await notePlace(page, "article");

    const before = await activeCount(page);
    const { alarms, devices } = simulator.world;
    // Two new alarms lengthen the list above the reader, so whatever is being read would move down
    // if the page didn't make up for it.
    for (const type of ["Flood", "Fire"])
      alarms.raise("DEVICE", devices.named("KS1-2001")!.record, { type, severity: "CRITICAL" });
    await comeBack(page);
    // Waits until the refresh has arrived; before that, the place would be kept simply because
    // nothing had changed.
    await expect.poll(() => activeCount(page)).toBe(before + 2);
    await place.expectKept();

    await page.getByRole("article").filter({ hasText: place.text }).first().tap();
    await expect(detail(page)).toBeVisible();
    await page.goBack();
    await place.expectKept();
  });
});
