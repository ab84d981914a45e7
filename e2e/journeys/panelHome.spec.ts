/*
 * Plays through a panel's home page: boards, lights, scenes, the floor plan and the search for
 * devices. Tests act on the page and then compare two sides, what it shows and what the simulated
 * hub has received, which sent reads from the device's call list. Refusals, lost calls and slow
 * answers are made in the browser by routes on the two-way calls, so a call that is refused or
 * aborted there doesn't reach the hub's list. Where timers matter, the page's clock is installed
 * before the page opens.
 */
import type { Page, Request, Route } from "@playwright/test";
import { comeBack, expect, expectAccessible, gate, openAs, test } from "../journey";

/**
 * Takes the fixture's type from the signature of test itself: its third parameter is the test
 * body, whose first argument holds the fixtures.
 */
type Simulator = Parameters<Parameters<typeof test>[2]>[0]["simulator"];

const homeOf = ({ world }: Simulator) => `/panels/${world.panels.hub.id}/home`;
/**
 * Gives the parameters of one method's calls in the order of the device's list, so a comparison
 * with a whole array also checks the number and order of commands.
 */
const sent = ({ world }: Simulator, wanted: string) =>
  world.panels.hub.device.received.filter(({ method }) => method === wanted).map(({ params }) => params);
/**
 * A plain string matches any part of a name, so several buttons can fit. Taking the first avoids
 * Playwright's error for an ambiguous locator.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name }).first();

test("a board is switched on the floor plan, and a refused switch flips back", async ({
  page,
  simulator,
}) => {
  const { devices, clock } = simulator.world;
  const pump = devices.named("KS1-2001")!;
  // Starts from a pump that is off, so the first tap means on. The board's own call counts this
  // output as 1, while the command that the hub gets for it below says index 0.
  pump.callLocally("setOutput", { index: 1, value: 0 });
  await openAs(page, "demo", homeOf(simulator));
  await expect(page.getByText("2 not answering")).toBeVisible();
  await expect(button(page, /Office climate/)).toContainText("Control token refused");
  await page.getByRole("radio", { name: "Floor plan" }).check();

  const dot = button(page, "Boiler pump");
  // Gives the centre of the dot as shares of the drawing's width and height, which stay the same
  // when the plan is enlarged. With a plan at x 100 that is 800 wide, a dot 20 wide at x 666 gives
  // (666 + 10 - 100) / 800 = 0.72.
  const placeOfDot = async () => {
    const [plan, box] = [(await page.getByAltText("Floor plan").boundingBox())!, (await dot.boundingBox())!];
    return [
      (box.x + box.width / 2 - plan.x) / plan.width,
      (box.y + box.height / 2 - plan.y) / plan.height,
    ].map((share) => share.toFixed(2));
  };
  const drawing = (await page.getByAltText("Floor plan").boundingBox())!;
  expect((await button(page, "Zoom in").boundingBox())!.y).toBeGreaterThan(drawing.y + drawing.height);
  await button(page, "Zoom in").click();
  await expect(page.locator("[data-enlarged]")).toBeVisible();
  // Polled, because the two boxes are measured one after the other and may still be moving.
  await expect.poll(placeOfDot).toEqual(["0.72", "0.21"]);
  await button(page, "Zoom out").click();

  await dot.click();
  const chip = page.getByRole("dialog").getByRole("button", { name: "Pump" });
  await chip.click();
  await expect.poll(() => pump.signals.get("do1")?.at(clock.now())).toBe(1);
  expect(sent(simulator, "devices.control")).toEqual([{ id: "d4", kind: 1, index: 0, mode: 1, value: 0 }]);

  // The refusal is a normal HTTP answer with ok set to false, so it tests what the page does with
  // the panel's "no" and not with a failed request.
  await page.route("**/rpc/twoway/*", (route) =>
    route.request().postData()?.includes("devices.control")
      ? route.fulfill({ json: { ok: false, err: "device.refused" } })
      : route.fallback(),
  );
  await chip.click();
  await expect(page.getByText("The panel did not do it: device.refused")).toBeVisible();
  // The pump was on and the refused tap would have switched it off, so the chip must be back at
  // pressed.
  await expect(chip).toHaveAttribute("aria-pressed", "true");

  await page.goto("/devices");
  await expect(page.getByRole("switch", { name: /Boiler pump/ }).first()).toBeChecked();
});

test("a board's sheet sets a level and runs a scene; a light that stays on keeps no other on, and is named", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo", homeOf(simulator));
  await button(page, /Packing line/).click();
  await page.getByRole("slider").first().fill("43");
  await button(page, "Start of shift").click();
  await expect(button(page, "Conveyor")).toHaveAttribute("aria-pressed", "true");
  // The whole list is compared: one command for the level of 43, then one for the scene, and
  // nothing in between from moving the slider.
  expect(sent(simulator, "devices.control")).toEqual([
    { id: "d2", kind: 9, index: 0, mode: 0, value: 43 },
    { id: "d2", kind: 4, index: 0, mode: 1, value: 0 },
  ]);
  await expectAccessible(page);
  await page.keyboard.press("Escape");
  // The handler has a name because unroute needs the same function to take it away again.
  const refuse = (route: Route) =>
    route.request().postData()?.includes("wled.set")
      ? route.fulfill({ json: { ok: false, err: "device.refused" } })
      : route.fallback();
  await page.route("**/rpc/twoway/*", refuse);
  await button(page, "All lights off").click();
  await expect(page.getByText("The panel did not do it: device.refused (Lobby lights)")).toBeVisible();
  // The refusal of one light doesn't hold back the others: just the refused one is still counted
  // as on. Once the route is gone, a second tap brings the count to 0.
  await expect(page.getByText(/^1 on ·/)).toBeVisible();
  await page.unroute("**/rpc/twoway/*", refuse);
  await button(page, "All lights off").click();
  await expect(page.getByText(/^0 on/)).toBeVisible();
});

test("a light that went off with the others stays as people set it while one of them is silent", async ({
  page,
  simulator,
}) => {
  // Otherwise they change with the hour.
  const { devices } = simulator.world;
  // Sets outputs 1 to 8 of this board to off and the pump to on, so the counts below start from a
  // known state.
  for (let index = 1; index <= 8; index++)
    devices.named("KC8-1001")!.callLocally("setOutput", { index, value: 0 });
  devices.named("KS1-2001")!.callLocally("setOutput", { index: 1, value: 1 });
  await openAs(page, "demo", homeOf(simulator));
  // The route reads this variable at each request, so a new value changes which calls get lost
  // without a second route.
  let lost = "wled.set";
  await page.route("**/rpc/twoway/*", (route) =>
    route.request().postData()?.includes(lost) ? route.abort() : route.fallback(),
  );
  await page.getByRole("switch", { name: "Hall sign" }).click();
  await expect(page.getByText("No answer from Hall sign.")).toBeVisible();
  lost = "devices.control";
  const isOfPump = (request: Request) => request.postData()?.includes("devices.control") === true;
  await button(page, "All lights off").click();
  await expect(page.getByText("No answer from Boiler pump yet.")).toBeVisible();
  // Waits for a further command to the pump after the message has appeared, so the count is
  // checked while the page is still trying.
  await page.waitForRequest(isOfPump);
  await expect(page.getByText(/^1 on ·/)).toBeVisible();
  // The tap on the sign was aborted in the browser, so the single call in the list came after lost
  // had changed. Sending the lights that did answer their command again would make it more than
  // one.
  expect(sent(simulator, "wled.set")).toHaveLength(1);
});

test("the viewer can switch nothing, and sees nothing lit once nobody hears of it", async ({
  page,
  simulator,
}) => {
  await openAs(page, "viewer", homeOf(simulator));
  await expect(page.getByRole("switch", { name: "Boiler pump" })).toBeDisabled();
  await expect(button(page, "All lights off")).toBeHidden();
  // A locator is looked up anew at each use, so this one serves whichever dialog is open at the
  // time.
  const usable = page.getByRole("dialog").locator(":is(button, input):enabled");
  await button(page, /Packing line/).click();
  await expect(page.getByRole("dialog")).toContainText("Conveyor");
  await expect(usable).toHaveCount(0);
  await page.keyboard.press("Escape");
  await button(page, /Lobby lights/).click();
  // An array demands exactly these elements in this order. Choosing a segment to look at stays
  // possible, while no control that changes the light is usable.
  await expect(usable).toHaveText(["Desk", "Ceiling", "Segment 3"]);
  await page.keyboard.press("Escape");
  await button(page, "Search").click();
  await expect(page.getByText("Canteen strip")).toBeVisible();
  await expect(usable).toHaveText(["Search again"]);
  await page.keyboard.press("Escape");
  // Something must be lit first, or the count of zero at the end would prove nothing.
  await expect(page.locator("[data-lit]")).not.toHaveCount(0);
  simulator.trouble.cloudDown(true);
  await comeBack(page);
  await expect(page.locator("[data-lit], [role=switch]:checked")).toHaveCount(0);
});

test("a drag over the wheel is one command for the chosen segment; presets come and go", async ({
  page,
  simulator,
}) => {
  await page.clock.install();
  await openAs(page, "demo", homeOf(simulator));
  await button(page, /Lobby lights/).click();
  await expect(button(page, "Ceiling")).toHaveAttribute("aria-pressed", "true");
  await button(page, "Desk").click();
  const wheel = page.getByRole("slider", { name: "Colour" });
  await wheel.hover();
  const { x, y, width } = (await wheel.boundingBox())!;
  // From here the page's time stands still and moves only by runFor, so the pace of the drag
  // doesn't depend on the speed of the machine.
  await page.clock.pauseAt(Date.now() + 5000);
  await page.mouse.down();
  // Moves to 60 and 30 pixels inside the right edge and then 8 beyond it, at half height, as the
  // wheel is as high as it is wide. For a wheel at x 100 that is 240 wide, these are 280, 310 and
  // 348, the last outside its edge at 340.
  for (const beyond of [-60, -30, 8]) {
    await page.mouse.move(x + width + beyond, y + width / 2);
    await page.clock.runFor(200);
  }
  await page.mouse.up();
  await page.clock.resume();
  // One command although three points were passed over 600 ms, and it holds the last point: past
  // the edge still counts as full red.
  await expect
    .poll(() => sent(simulator, "wled.set"))
    .toEqual([{ id: "d8", state: { seg: [{ id: 0, col: [[255, 0, 0, 40]] }] } }]);
  await expect(button(page, "Desk")).toHaveAttribute("aria-pressed", "true");

  // Saves preset 2 straight on the device, as somebody else would. The page then has to pick 3 for
  // its own, and it trims the spaces around the name.
  const party = { id: "d8", preset: 2, name: "A colleague's" };
  await simulator.world.panels.hub.device.call("wled.savePreset", party, 1000);
  await button(page, "Save preset").click();
  await page.getByPlaceholder("Evening, Party…").fill(" Alert ");
  await page.keyboard.press("Enter");
  await expect
    .poll(() => sent(simulator, "wled.savePreset"))
    .toEqual([party, { id: "d8", preset: 3, name: "Alert" }]);
  await button(page, "Solid").click();
  await page.getByRole("dialog", { name: "Effects" }).getByText("Wipe").click();
  await expect(button(page, /^Wipe$/)).toHaveAttribute("title", "Effects");
  expect(sent(simulator, "wled.set")[1]).toEqual({ id: "d8", state: { seg: [{ id: 0, fx: 4 }] } });
  // The preset was saved while the effect was still Solid, so choosing it must bring Solid back in
  // place of Wipe.
  await button(page, /^Alert$/).click();
  await expect(button(page, "Solid")).toBeVisible();
  await expectAccessible(page);
  await button(page, "Delete Alert").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Delete" }).click();
  await expect(button(page, /^Alert$/)).toBeHidden();
});

test("before a reply has come, a light's tile has switched, white keeps the new colour and the last tap counts", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo", homeOf(simulator));
  // Holds each light command until slow.open() is called, while other calls go through. What the
  // page shows until then can't come from a reply.
  const slow = gate();
  await page.route("**/rpc/twoway/*", async (route) => {
    if (route.request().postData()?.includes("wled.set")) await slow.opened;
    await route.fallback();
  });
  const sign = page.getByRole("switch", { name: "Hall sign" });
  // setChecked fails when the click doesn't change the state, so the tile has to switch at once,
  // without an answer.
  for (const on of [true, false]) await sign.setChecked(on);

  await button(page, /Lobby lights/).click();
  await button(page, "Desk").click();
  // The colour command must have left before the white is moved. Otherwise the two could go out as
  // one, and the case of an unanswered colour would not be tested.
  const colourLeft = page.waitForRequest((request) => Boolean(request.postData()?.includes("wled.set")));
  await button(page, "#2f6bff").click();
  await colourLeft;
  await page.getByRole("slider", { name: "White", exact: true }).fill("200");
  const power = page.getByRole("dialog").getByRole("switch", { name: "Lobby lights" });
  for (const on of [false, true, false]) await power.setChecked(on);
  slow.open();
  // #2f6bff is 47, 107, 255. The white of 200 has to travel with this new colour and not with the
  // one that the panel last reported.
  await expect
    .poll(() => sent(simulator, "wled.set"))
    .toContainEqual({ id: "d8", state: { seg: [{ id: 0, col: [[47, 107, 255, 200]] }] } });
  // Leaves out the commands for segments and takes the last one of each light. Both rows of taps
  // end in off, so that must be the final word even if earlier taps were merged.
  for (const id of ["d3", "d8"])
    await expect
      .poll(() =>
        sent(simulator, "wled.set").findLast((one) => one["id"] === id && !/seg/.test(JSON.stringify(one))),
      )
      .toEqual({ id, state: { on: false } });
});

test("the home is asked every four seconds, and not in the background", async ({ page, simulator }) => {
  await page.clock.install();
  await openAs(page, "demo", homeOf(simulator));
  await expect(button(page, "All lights off")).toBeVisible();
  const asksLive = (request: Request) => Boolean(request.postData()?.includes("devices.live"));
  // The wait is set up before the time jumps, so the request that the timer sends at four seconds
  // is not missed.
  await Promise.all([page.waitForRequest(asksLive), page.clock.fastForward(4000)]);
  // Covers the browser's own property with a fixed value. No visibilitychange event is sent, so
  // the page must look at the state when its timer fires.
  await page.evaluate(() => Object.defineProperty(document, "visibilityState", { value: "hidden" }));
  await button(page, /Lobby lights/).click();
  await expect(button(page, "Desk")).toBeVisible();
  // Counted after the sheet has opened, so a reading caused by opening it is already included.
  const before = sent(simulator, "devices.live").length;
  // Ten seconds would hold two more rounds of four. The search after it is a full trip to the
  // panel, which gives a stray reading time to show up in the list.
  await page.clock.fastForward(10_000);
  await page.keyboard.press("Escape");
  await button(page, "Search").click();
  await expect(page.getByText("Canteen strip")).toBeVisible();
  expect(sent(simulator, "devices.live")).toHaveLength(before);
});

test("a light that the search finds joins the home, and a broken plan can be tried again", async ({
  page,
  simulator,
}) => {
  await page.route("**/rpc/twoway/*", (route) =>
    route.request().postData()?.includes("home.plan")
      ? route.fulfill({ json: { ok: true, result: btoa("no picture") } })
      : route.fallback(),
  );
  await openAs(page, "demo", homeOf(simulator));
  await button(page, "Search").click();
  await expect(page.getByRole("dialog").getByRole("heading", { level: 3 })).toHaveCount(5);
  await button(page, "Add device").click();
  await expect(page.getByRole("listitem").filter({ hasText: "Canteen strip" })).toContainText("Added");
  await page.keyboard.press("Escape");
  await expect(page.getByRole("region", { name: "Not in a room" })).toContainText("Canteen strip");

  await page.getByRole("radio", { name: "Floor plan" }).check();
  await expect(button(page, "Try again")).toBeVisible();
  // Without the route the second try reaches the simulated panel and gets the real plan.
  await page.unrouteAll();
  await button(page, "Try again").click();
  await expect(page.getByAltText("Floor plan")).toBeVisible();
});
