/*
 * Drives switches, sliders and start buttons in a real page and compares what it shows with what
 * the simulated devices hold or have received. Trouble comes from two sides: `simulator.trouble`
 * makes the simulator fail, delay or fall silent, while `page.route` holds or drops requests on
 * their way out of the browser. The device is brought to a known state first, and a fault is set
 * up before the action that it should hit. Expectations on a device are polled, because commands
 * and reports arrive some time after the tap.
 */
import type { Page } from "@playwright/test";
import { button, comeBack, expect, expectAccessible, gate, moves, openAs, test } from "../journey";
import { goWithin } from "../walk/visit";

test.use(moves);

/**
 * `Parameters` reads the overload of `test` that takes a title, details and a body, so index 2 is
 * the body and its first parameter holds the fixtures. The type follows the fixture without an
 * import of its own.
 */
type Simulator = Parameters<Parameters<typeof test>[2]>[0]["simulator"];

const pump = (page: Page) => page.getByRole("switch", { name: "Boiler pump" });
const commands = { path: "/api/plugins/rpc", method: "POST" };

/** Switches the pump as if by hand at the device. */
const turnPump = (simulator: Simulator, on: boolean) =>
  simulator.world.devices.named("KS1-2001")?.call("setOutput", { index: 1, value: on ? 1 : 0 }, 1000);

test("a command that fails says so, and the switch shows the device as it is by then", async ({
  page,
  simulator,
}) => {
  await turnPump(simulator, false);
  await openAs(page, "demo", "/devices");
  // The pump's own report that it stopped takes a moment.
  await page.waitForTimeout(500);
  // The delay of a second keeps the answer away long enough to see the switch already on before
  // the refusal takes that back. `times: 1` is used up by one command, which is why the refusal is
  // set up again for the second tap.
  const refusal = { ...commands, times: 1, delay: 1000, status: 200, body: { status: "error" } };

  simulator.trouble.requests(refusal);
  await pump(page).click();
  await expect(pump(page)).toBeChecked();
  await expect(page.getByText("Control failed")).toBeVisible();
  await expect(pump(page)).not.toBeChecked();

  simulator.trouble.requests(refusal);
  await pump(page).click();
  // The pump starts by hand while the refusal is still on its way. Falling back to the state
  // before the tap would now show "off", which is wrong: the failure has to end at what the device
  // has reported meanwhile.
  await turnPump(simulator, true);
  await expect(page.getByText("Failed", { exact: true })).toBeVisible();
  await expect(pump(page)).toBeChecked();
});

test("what a silent socket has missed shows when the network, the app or a fresh list comes", async ({
  page,
  simulator,
}) => {
  // An init script runs before the page's own scripts, so the app's sockets are built from this
  // class.
  await page.addInitScript(() => {
    // A socket that is deaf from now on, and never closes.
    window.WebSocket = class extends WebSocket {
      constructor(address: string | URL) {
        super(address);
        const goDeaf = () => (isDeaf = true);
        let isDeaf = false;
        // Registered in the constructor, this listener runs ahead of those that the app adds
        // later, so stopping the event here keeps it from all of them. The socket itself stays
        // open, and the app gets no close event to react to.
        this.addEventListener("message", (event) => isDeaf && event.stopImmediatePropagation());
        window.addEventListener("deaf", goDeaf);
      }
    };
  });
  await turnPump(simulator, false);
  await openAs(page, "demo", "/devices");
  await expect(pump(page)).not.toBeChecked();
  await turnPump(simulator, true);
  // Shows that reports do arrive over the socket at first. Without this the later steps could pass
  // on a socket that had not worked from the beginning.
  await expect(pump(page)).toBeChecked();

  for (const [event, on] of [
    ["online", false],
    ["visibilitychange", true],
  ] as const) {
    // Deafens the sockets that exist at this moment. One that is opened afterwards starts with
    // `isDeaf` false and hears again, so the second round has to send the event anew.
    await page.evaluate(() => dispatchEvent(new Event("deaf")));
    await turnPump(simulator, on);
    // With the list's query failing, a reloaded list can't be what brings the new state. It has to
    // come by another way, such as a new socket.
    simulator.trouble.requests({ path: "/api/entitiesQuery", status: 500 });
    // Sent to the document and bubbling, the event reaches listeners on the document and on the
    // window alike. Browsers fire "online" at the window and "visibilitychange" at the document,
    // so one line serves both.
    await page.evaluate((name) => document.dispatchEvent(new Event(name, { bubbles: true })), event);
    await expect(pump(page)).toBeChecked({ checked: on });
  }

  // The third way is the opposite case: the query works again and the frames are silent, so the
  // fresh list alone has to bring both the stop and the lost connection.
  simulator.trouble.clear();
  simulator.trouble.frames("silent");
  await turnPump(simulator, false);
  simulator.world.devices.named("KS1-2001")?.disconnect();
  await page.getByRole("searchbox").fill("boiler");
  await comeBack(page);
  await expect(pump(page)).not.toBeChecked();
  await expect(pump(page)).toHaveAccessibleDescription(/Offline/);
});

test("an output that the company marked is switched only after a question", async ({ page, simulator }) => {
  await turnPump(simulator, false);
  const { id } = simulator.world.devices.named("KS1-2001")?.record ?? { id: "" };
  // The marks are keyed by device id, then by output. The name given here appears in the question,
  // while the switch is still found as "Boiler pump". The answer has to be in place before the
  // page opens and asks for it.
  const channels = { [id]: [{ key: "do1", name: "Feed pump", confirm: true }] };
  simulator.trouble.requests({ path: "/brand/api/devices/channels", status: 200, body: { channels } });
  await openAs(page, "demo", "/devices");
  const question = page.getByRole("alertdialog", { name: "Turn on Feed pump?" });

  await pump(page).click();
  await question.getByRole("button", { name: "Cancel" }).click();
  await expect(question).toBeHidden();
  await expect(pump(page)).not.toBeChecked();

  await pump(page).click();
  await question.getByRole("button", { name: "Yes" }).click();
  await expect(pump(page)).toBeChecked();
  await expect(page.getByText("Done")).toBeVisible();
});

// Each row has a page, the request that is held up, the command that must not go out and the
// message that must appear instead.
for (const [what, address, lookUp, command, why] of [
  ["a pump", "/devices", /devices\/channels/, /rpc/, "Control failed"],
  ["a recipe", "/recipes", /api\/recipes$/, /start$/, "Could not start it"],
] as const)
  test(`${what} doesn't start when the phone wakes that fell asleep right after the tap`, async ({
    page,
  }) => {
    const answer = gate();
    // The page has its recipes from there, too.
    let isHeld = address === "/devices";
    // `isHeld` is read anew for each request. On "/devices" the look-up hangs from the start; on
    // "/recipes" it has to pass once, or there would be no Start button to tap.
    await page.route(lookUp, async (route) => {
      if (isHeld) await answer.opened;
      await route.fallback();
    });
    await openAs(page, "demo", address);
    const start = pump(page).or(button(page, "Start")).first();
    await expect(start).toBeVisible();
    isHeld = true;
    const sent: string[] = [];
    // Listens before the tap, so that a command sent at once is recorded too.
    page.on("request", (request) => {
      if (command.test(request.url())) sent.push(request.url());
    });
    await start.click();
    // The page comes back while the look-up still has no answer, and only then is the answer let
    // through. A tap that simply waited for it would send its command now, long after the finger
    // left.
    await comeBack(page, 3_600_000);
    answer.open();
    await expect(page.getByText(why)).toBeVisible();
    expect(sent).toEqual([]);
  });

test("what was started by mistake is stopped at once, from every page that switches it", async ({
  page,
  simulator,
}) => {
  // The device has started, and its answer takes its time.
  let answers = gate();
  await page.route(/\/api\/plugins\/rpc\//, async (route) => {
    const [path] = /\/api\/plugins\/rpc\/.*/.exec(route.request().url())!;
    // The gate is taken before the first `await`, so a command stays tied to the gate of its own
    // round even if `answers` is replaced while it is being fetched.
    const { opened } = answers;
    const reply = await route.fetch({ url: simulator.url + path });
    // Only the reply is held, as the device already has the command. A body with `"value":1` or
    // `"value":90` matches and waits; `"value":0` does not, so the answer to "off" overtakes the
    // one to "on".
    if (/"(value|on)":[1-9]/.test(route.request().postData() ?? "")) await opened;
    await route.fulfill({ response: reply });
  });
  const idOf = (serial: string) => simulator.world.devices.named(serial)!.record.id;
  const controls = (serial: string) => `/devices/device/${idOf(serial)}/control`;
  await openAs(page, "demo", "/more");
  for (const [serial, key, address, role, name] of [
    ["KS1-2001", "do1", "/devices", "switch", "Boiler pump"],
    ["KS1-2001", "do1", `/devices/device/${idOf("KS1-2001")}`, "switch", "Output 1"],
    ["KS1-2001", "do1", controls("KS1-2001"), "switch", "Output 1"],
    ["KC8-1001", "flag1", controls("KC8-1001"), "switch", "Flag 1"],
    ["KC8-1001", "dac1", controls("KC8-1001"), "slider", "Dimmer 1"],
    ["KL1-3001", "light1", controls("KL1-3001"), "switch", "Reception"],
  ] as const) {
    const { signals, received } = simulator.world.devices.named(serial)!;
    const level = () => Number(signals.get(key)!.at(simulator.clock.now()));
    await page.goto(address);
    const control = page.getByRole("main").getByRole(role, { name, exact: true });
    const isSlider = role === "slider";
    // Waits until the page shows the device's level. `setChecked` does nothing when the control
    // already looks as wanted, so acting on an outdated picture could skip a command.
    if (isSlider) await expect(control).toHaveValue(String(level()));
    else await expect(control).toBeChecked({ checked: level() > 0 });
    const turn = (on: boolean) => (isSlider ? control.fill(on ? "90" : "0") : control.setChecked(on));
    // Whatever level the device starts with, going off first makes the next "on" a real change.
    await turn(false);
    await expect.poll(level).toBe(0);
    await turn(true);
    await expect.poll(level).toBeGreaterThan(0);
    await turn(false);
    await expect.poll(level).toBe(0);
    // The stop is sent again once both commands have been answered: they may have arrived out of order.
    const before = received.length;
    answers.open();
    // A new gate for the next row, as an opened one would hold nothing back.
    answers = gate();
    await expect.poll(() => received.length).toBeGreaterThan(before);
    expect(level()).toBe(0);
  }
  await page.unrouteAll({ behavior: "ignoreErrors" });
});

test("what has reported that it stopped isn't stopped again, though no answer came", async ({
  page,
  simulator,
}) => {
  const { received } = simulator.world.devices.named("KS1-2001")!;
  // Counts on each call, and only `setOutput`, so other traffic to the device doesn't matter.
  const commands = () => received.filter(({ method }) => method === "setOutput").length;
  await turnPump(simulator, false);
  await openAs(page, "demo", "/devices");
  await expect(pump(page)).not.toBeChecked();
  // Its reports from now on are shown.
  await turnPump(simulator, true);
  await expect(pump(page)).toBeChecked();
  await page.route(/\/api\/plugins\/rpc\//, async (route) => {
    const [path] = /\/api\/plugins\/rpc\/.*/.exec(route.request().url())!;
    // The device gets the command and obeys, but the page sees a broken request. Only the device's
    // report can tell it that the pump has stopped.
    await route.fetch({ url: simulator.url + path });
    await route.abort();
  });
  await page.route(/ext_control/, (route) => route.abort());
  await pump(page).click();
  await expect(page.getByText("No answer from Boiler pump yet.")).toBeVisible();
  await expect(pump(page)).not.toBeChecked();
  // Somebody starts it at the device itself, before the app would send the stop again.
  await turnPump(simulator, true);
  // Counted after the start by hand, so that this start can't pass for a repeated stop of the app.
  const before = commands();
  await expect(page.getByText("Done")).toBeVisible();
  await page.waitForTimeout(2500);
  expect(commands()).toBe(before);
  await expect(pump(page)).toBeChecked();
});

test("what isn't heard goes out until it has arrived, and one notice names it all, wherever people are by then", async ({
  page,
  simulator,
}) => {
  const { devices, clock } = simulator.world;
  const line = devices.named("KC8-1001")!;
  const levels = () => ["do5", "do6"].map((key) => Number(line.signals.get(key)!.at(clock.now())));
  for (const index of [5, 6]) await line.call("setOutput", { index, value: 1 }, 1000);
  await openAs(page, "demo", `/devices/device/${line.record.id}/control`);
  // Drops requests whose body has a string beginning with "set" or "token" and lets the others
  // through, so the page can go on reading while its commands get lost.
  await page.route(/rpc\/twoway|ext_control/, (route) =>
    /"(set|token)/.test(route.request().postData() ?? "") ? route.abort() : route.fallback(),
  );
  for (const name of ["Horn", "Printer"]) await page.getByRole("switch", { name, exact: true }).click();
  await goWithin(page, "/more");
  await expect(page.getByText("No answer from Horn, Printer yet.")).toBeVisible();
  // Both outputs are still on, so neither command has slipped past the route. Nobody taps again
  // after this: the zeros below can only come from commands that the app repeats by itself.
  expect(levels()).toEqual([1, 1]);
  await page.unrouteAll({ behavior: "ignoreErrors" });
  await expect.poll(levels).toEqual([0, 0]);
});

test('an output of a shared home that didn\'t hear its "off" is turned off as soon as it does', async ({
  page,
  simulator,
}) => {
  const dock = simulator.world.devices.named("KC8-1002")!;
  await dock.call("setOutput", { index: 8, value: 1 }, 1000);
  await openAs(page, "demo", "/homes");
  const output = page
    .getByRole("listitem", { name: "Dock controller" })
    .getByRole("button", { name: "Out 8" });
  await expect(output).toHaveAttribute("aria-pressed", "true");
  // Silenced only once the page shows the output as on, so that the tap means "off".
  simulator.trouble.silenceDevice(dock.record.id);
  await output.click();
  await expect(page.getByText("No answer from Dock controller, output 8 yet.")).toBeVisible();
  simulator.trouble.wakeDevice(dock.record.id);
  await expect.poll(() => dock.signals.get("do8")!.at(simulator.clock.now())).toBe(0);
});

test("a device's menu leads to its controls", async ({ page }) => {
  await openAs(page, "demo", "/devices");
  await page.getByRole("button", { name: "More options: Packing line" }).click();
  await page.getByRole("button", { name: "Open controls" }).click();
  const horn = page.getByRole("region", { name: "Outputs" }).getByRole("switch", { name: "Horn" });
  await expect(horn).toHaveAccessibleDescription("Off");
  await horn.click();
  await expect(horn).toBeChecked();
});

test("who may only look can't switch, and neither can anybody while the device is away", async ({
  page,
  simulator,
}) => {
  await openAs(page, "viewer", "/devices");
  await expect(page.getByText("You can see these, but not switch them.")).toBeVisible();
  await expect(pump(page)).toBeDisabled();
  await page.getByRole("searchbox").fill("freezer");
  // The pump's disappearance shows that the search has taken effect before the freezer is looked
  // at.
  await expect(pump(page)).toBeHidden();
  await expect(page.getByRole("switch", { name: "Freezer fan" })).toHaveAccessibleDescription(
    "Offline for 3 d",
  );

  await page.getByRole("searchbox").fill("boiler");
  simulator.world.devices.named("KS1-2001")?.disconnect();
  await expect(page.getByText("Offline for 0 min")).toBeVisible();
  await expectAccessible(page);
});
