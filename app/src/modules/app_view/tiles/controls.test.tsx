/*
 * Operates control tiles in a browser and checks which values reach the device, in which order,
 * and what people read meanwhile. `showTile` draws one widget bound to a single device and returns
 * the mocks with `sent`, the values of its calls so far. Many tests hold back an answer with
 * `Promise.withResolvers`, act while the call is open and then settle it. Readings come in through
 * `live.put` under "d:level", which is the device and channel of `bind`.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { widgetOf } from "../testing";
import { lost, showTiles } from "./testing";

const bind = { deviceId: "d", deviceName: "Pump", channel: "level", rpc: "set", index: 1 };
const refusal = { status: "error", msg: "Not now" };

/**
 * `more` is spread over the common binding, so a test names only what differs, such as a scale or
 * another rpc.
 */
const showTile = (kind: string, opts: object = {}, more: object = {}) => {
  const shown = showTiles([widgetOf(kind, { bind: { ...bind, ...more }, opts })]);
  // Reads the mock anew at each call, so that `expect.poll(sent)` sees calls that come later.
  const params = () =>
    shown.call.mock.calls.map(([, body]) => (body as { params: { value: unknown } }).params);
  return { ...shown, params, sent: () => params().map(({ value }) => value) };
};

/**
 * Without `exact`, "Pump" would also match "Pump Hold to run".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const held = button("Pump Hold to run");
/**
 * `element()` needs the control to be there already, hence the wait before it.
 */
const focus = async (control: ReturnType<typeof button>) => {
  await expect.element(control).toBeVisible();
  (control.element() as HTMLElement).focus();
};

/** Presses a key on the slider, or taps the element with that name. */
const operate = async (what: string) => {
  // "{End}" is a key for the slider, while "Open" is the name of a button or switch.
  if (!what.startsWith("{"))
    return button(what)
      .or(page.getByRole("switch", { name: what }))
      .click();
  await focus(page.getByRole("slider"));
  return userEvent.keyboard(what);
};

// The press lasts 900 ms and sends "go", and the release sends 0. `confirm` is set as well, yet
// nothing has to be answered before the press goes out.
test("a button that is held for long runs all the while, and opens nothing", async () => {
  const { sent, nav } = showTile("pushbutton", { momentary: true, confirm: true, onValue: "go" });
  await userEvent.click(held, { delay: 900 });
  await expect.poll(sent).toEqual(["go", 0]);
  expect(nav.open).not.toHaveBeenCalled();
});

// "{Space>}" presses the key and keeps it down, so that the tile or page goes away in the middle
// of the hold. The key comes up only afterwards, and must not add a second 0.
test.each(["tile", "app"])("a held button lets go, once, when the %s goes away", async (what) => {
  const { sent, redraw } = showTile("pushbutton", { momentary: true });
  await focus(held);
  await userEvent.keyboard("{Space>}");
  await expect.poll(sent).toEqual([1]);
  if (what === "tile") redraw([]);
  else dispatchEvent(new Event("pagehide"));
  await expect.poll(sent).toEqual([1, 0]);
  await userEvent.keyboard("{/Space}");
  expect(sent()).toEqual([1, 0]);
});

// Each row gives the taps and the values they must send. The last tap is the one that stops.
test.each<[kind: string, opts: object, taps: string[], sent: unknown[]]>([
  ["pushbutton", { momentary: true }, ["Pump Hold to run"], [1, 0]],
  ["pump", {}, ["Pump", "Pump"], [true, false]],
  ["garage", {}, ["Pump", "Pump"], [true, false]],
  ["lock", {}, ["Pump", "Pump"], [true, false]],
  ["dimmer", {}, ["{End}", "{Home}"], [100, 0]],
  ["stepper", {}, ["+ 1", "− 1"], [1, 0]],
  ["modeselect", { options: [{ value: "eco" }, { value: "off" }] }, ["eco", "off"], ["eco", "off"]],
  ["cover", { stopValue: "stop" }, ["Open", "Stop"], [1, "stop"]],
  ["cover", {}, ["Open", "Close"], [1, 0]],
  ["cover", { stopValue: "stop", positionChannel: "level" }, ["Open", "{End}", "Stop"], [1, 100, "stop"]],
])("what stops a %s with %j waits for nothing, and goes out after all that it stops", async (...row) => {
  const [kind, opts, taps, expected] = row;
  const { call, live, sent } = showTile(kind, opts, { rpc: "setLevel" });
  // The first call stays open during all the taps, so a stop that queued behind it would never
  // arrive and the test would fail.
  const answer = Promise.withResolvers();
  call.mockReturnValueOnce(answer.promise);
  // Starts from 0, so that the first tap on a switch sends true and the second false.
  live.put("d:level", 0, 1);
  // Waits for the call of each tap before the next one, or a newer value could replace one that is
  // expected here.
  for (const [nth, what] of taps.entries()) {
    await operate(what);
    await expect.poll(() => sent().length).toBeGreaterThan(nth);
  }
  await expect.poll(sent).toEqual(expected);
  answer.resolve({ status: "success" });
  // Once the first call is answered, the stop goes out again, so that it also comes last: [1, 0]
  // becomes [1, 0, 0].
  await expect.poll(sent).toEqual([...expected, expected.at(-1)]);
});

// Open sends nothing until Yes is pressed, whereas Stop goes out at once with the same `confirm`.
test("a gate whose design says so asks before it opens, and never before it stops", async () => {
  const { sent } = showTile("cover", { confirm: true, stopValue: "stop" });
  await button("Open").click();
  await button("Yes").click();
  await expect.poll(sent).toEqual([1]);
  await button("Stop").click();
  await expect.poll(sent).toEqual([1, "stop"]);
});

test("a release whose answer is lost goes out again, also once its button has gone", async () => {
  const { call, sent, redraw } = showTile("pushbutton", { momentary: true });
  await focus(held);
  await userEvent.keyboard("{Space>}");
  await expect.poll(sent).toEqual([1]);
  // Set only after the press has been sent, so that it is the release that fails. The tile is
  // removed at once, and the second 0 must still come, for which the poll gets 4 seconds.
  call.mockRejectedValueOnce(lost);
  redraw([]);
  await expect
    .element(page.getByText("No answer from Pump yet. It is sent again for a minute."))
    .toBeVisible();
  await expect.poll(sent, { timeout: 4000 }).toEqual([1, 0, 0]);
});

// The first call is held while four taps come. A stepper at 21 sends 22, shows 25 at once, and
// later sends just 25. A thermostat has steps of 0.5, so it sends 21.5 and then 23.
test.each(["stepper", "setpoint", "thermostat"])(
  "a %s steps on from what people wished last",
  async (kind) => {
    const { call, live, sent } = showTile(kind, { min: 10, max: 30 });
    const step = kind === "thermostat" ? 0.5 : 1;
    live.put("d:level", 21, 1);
    await expect.element(page.getByText("21")).toBeVisible();
    const first = Promise.withResolvers();
    call.mockReturnValueOnce(first.promise);
    for (let taps = 0; taps < 4; taps++) await button(`+ ${step}`).click();
    await expect.element(page.getByText(String(21 + 4 * step))).toBeVisible();
    first.resolve({ status: "success" });
    await expect.poll(sent).toEqual([21 + step, 21 + 4 * step]);
  },
);

// The device may tell its value inside an object, as a number or as text, and two taps lead from
// 21 to 23. After a refusal the steps start from the minimum, 10, which gives 12, or from 0 for
// the stepper without a minimum, which gives 2.
test.each([
  ["stepper", { value: 21 }, 23],
  ["setpoint", 21, 23],
  ["thermostat", "21", 23],
  ["stepper", refusal, 2],
  ["setpoint", refusal, 12],
  ["thermostat", refusal, 12],
])("a %s that was never heard of asks its device, is told %j, and steps on to %d", async (...row) => {
  const [kind, told, expected] = row;
  const { call } = showTile(
    kind,
    { min: kind === "stepper" ? null : 10, max: 30, step: 1 },
    { rpc: "setLevel" },
  );
  // Both taps come before the answer, so they have to be remembered and added to whatever it
  // tells.
  const answer = Promise.withResolvers();
  call.mockReturnValueOnce(answer.promise);
  await expect.element(page.getByText("—")).toBeVisible();
  for (let taps = 0; taps < 2; taps++) await button("+ 1").click();
  answer.resolve(told);
  await expect.element(page.getByText(String(expected), { exact: true })).toBeVisible();
  // The name of the question is made from "setLevel" and the index 1. The set drops repeats, so
  // the test fixes the order of the two methods and not how often each was called.
  const methods = call.mock.calls.map(([, body]) => (body as { method: string }).method);
  expect([...new Set(methods)]).toEqual(["getLevel1", "setLevel"]);
});

// The question for the current value gets no answer, so there is nothing to add 0.5 to. The one
// call counted is that question.
test("a thermostat sends nothing while nobody can tell what it is set to", async () => {
  const { call } = showTile("thermostat", {}, { rpc: "setLevel" });
  call.mockRejectedValueOnce(lost);
  await button("+ 0.5").click();
  await expect.element(page.getByText("Couldn't reach Pump")).toBeVisible();
  expect(call).toHaveBeenCalledOnce();
});

test("a dimmer takes keys, sends only the newest of what waited, and goes back to what the device has said", async () => {
  const { call, live, sent } = showTile("dimmer");
  const first = Promise.withResolvers();
  // Three keys of 5 each lead from 20 to 35. The call with 25 is held, 30 is replaced while it
  // waits, and 35 is refused. The slider then returns to 24, which the device named in its first
  // answer, and not to 25 or 20.
  call.mockReturnValueOnce(first.promise).mockResolvedValueOnce(refusal);
  live.put("d:level", 20, 1);
  await focus(page.getByRole("slider"));
  await userEvent.keyboard("{ArrowRight}{ArrowRight}{ArrowUp}");
  await expect.element(page.getByRole("slider")).toHaveAttribute("aria-valuetext", "35 %");
  first.resolve({ status: "success", value: 24 });
  await expect.element(page.getByText("Pump: Not now")).toBeVisible();
  expect(sent()).toEqual([25, 35]);
  await expect.element(page.getByRole("slider")).toHaveAttribute("aria-valuenow", "24");
});

// From 20.2 a step leads to 20.7 and isn't rounded to 20.5. "18,5" is read as 18.5, and 99 is
// brought down to the maximum of 30, where the plus button has to be disabled.
test("a setpoint steps off the grid, reads a decimal comma, and keeps to its range", async () => {
  const { live, sent } = showTile("setpoint", { step: 0.5, max: 30 });
  live.put("d:level", 20.2, 1);
  await expect.element(page.getByText("20.2")).toBeVisible();
  await button("+ 0.5").click();
  for (const typed of ["18,5", "99"]) {
    await page.getByTitle("Set Pump").click();
    // A text that is no number leaves the dialog open with a hint, so the next text goes into the
    // same field.
    await page.getByRole("textbox").fill("warm");
    await button("Send").click();
    await expect.element(page.getByText("Enter a number")).toBeVisible();
    await page.getByRole("textbox").fill(typed);
    await button("Send").click();
    await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  }
  expect(sent()).toEqual([20.7, 18.5, 30]);
  await expect.element(button("+ 0.5")).toBeDisabled();
});

// Both the reading and the step of 5 are in the device's unit. Scaled by 0.1 they show as 25.3 and
// 0.5, and 25.8 goes back as 258.
test.each([
  ["setpoint", "+ 0.5", 258],
  ["stepper", "+ 0.5", 258],
  ["thermostat", "+ 0.5", 258],
])("a %s with a scale steps in the unit that people see", async (kind, step, expected) => {
  const { live, sent } = showTile(kind, { step: 5 }, { scale: 0.1 });
  live.put("d:level", 253, 1);
  await expect.element(page.getByText("25.3")).toBeVisible();
  await button(step).click();
  await expect.element(page.getByText("25.8")).toBeVisible();
  expect(sent()).toEqual([expected]);
});

// The new position is turned back into the device's unit: 25 / 0.4 is 62.5 for the dimmer. The
// knob's type is int, so it sends 63 and shows 63 × 0.4 = 25.2. The cover runs backwards: 100 − 80
// shows 20%, and 25% is sent as 75. For the colour, 181 / 1.5 is sent with nine decimals.
test.each([
  ["dimmer", { scale: 0.4 }, 50, "20 %", "25 %", 62.5],
  ["knob", { scale: 0.4, valueType: "int" }, 50, "20", "25.2", 63],
  ["cover", { scale: -1, offset: 100 }, 80, "20%", "25%", 75],
  ["colorpicker", { scale: 1.5 }, 120, "Colour 180°", "Colour 181°", 120.666666667],
])(
  "a %s with a scale slides in the unit that people see",
  async (kind, scale, reported, at, to, expected) => {
    const { live, sent } = showTile(kind, { positionChannel: "level" }, scale);
    live.put("d:level", reported, 1);
    const slider = page.getByRole("slider");
    await expect.element(slider).toHaveAttribute("aria-valuetext", at);
    await focus(slider);
    await userEvent.keyboard("{ArrowRight}");
    await expect.element(slider).toHaveAttribute("aria-valuetext", to);
    expect(sent()).toEqual([expected]);
  },
);

// The limits are in the device's unit too, so 50 to 350 is offered as 5 to 35. The typed 26 is
// sent as 260, and 99 is held to 35 and sent as 350.
test("a setpoint with a scale is typed as it is shown, and the device gets its own number", async () => {
  const { live, sent } = showTile("setpoint", { min: 50, max: 350, unit: "°C" }, { scale: 0.1 });
  live.put("d:level", 253, 1);
  await expect.element(page.getByText("From 5 to 35")).toBeVisible();
  for (const [now, typed] of [
    ["25.3", "26"],
    ["26", "99"],
  ] as const) {
    await page.getByTitle("Set Pump").click();
    await expect.element(page.getByRole("textbox")).toHaveValue(now);
    await page.getByRole("textbox").fill(typed);
    await button("Send").click();
    await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  }
  expect(sent()).toEqual([260, 350]);
});

// The reading 1 makes "Low" the chosen option, so pressing it sends nothing. The option without a
// value gets no button.
test("a choice sends its value in the binding's type, and the chosen one nothing", async () => {
  const options = [{ value: 1, label: "Low" }, { label: "No value" }, { value: 2 }];
  const { live, sent } = showTile("select", { options }, { valueType: "int" });
  live.put("d:level", 1, 1);
  await button("Low").click();
  await button("2").click();
  await expect.element(button("2")).toHaveAttribute("aria-pressed", "true");
  expect(sent()).toEqual([2]);
  await expect.element(button("No value")).not.toBeInTheDocument();
});

test("a text that is refused stays and isn't called sent; one that is taken is cleared", async () => {
  const { call, sent } = showTile("textinput", { clearAfterSend: true, maxLength: 4 });
  call.mockResolvedValueOnce(refusal);
  // The limit of 4 counts what people see as characters: the space, the flag, the space and the
  // "a". The flag alone is two code points, and must not be cut in half.
  await page.getByRole("textbox").fill(" 🇮🇳 abc");
  await button("Send").click();
  await expect.element(page.getByText("Pump: Not now")).toBeVisible();
  await expect.element(page.getByRole("textbox")).toHaveValue(" 🇮🇳 a");
  await button("Send").click();
  await expect.element(page.getByText("Sent")).toBeVisible();
  await expect.element(page.getByRole("textbox")).toHaveValue("");
  expect(sent()).toEqual([" 🇮🇳 a", " 🇮🇳 a"]);
});

// "short" has five characters and fails the length check, and the second pair differs, so only the
// third attempt reaches the device. Its refusal repeats the password, which is why a general
// sentence must stand in its place.
test("a password is checked first, and shows nowhere after a refusal that repeats it", async () => {
  const { call, live, sent } = showTile("password", { minLength: 6, confirmField: true });
  call.mockResolvedValue({ status: "error", msg: "secret1 is too weak" });
  for (const [first, again, said] of [
    ["short", "short", "At least 6 characters"],
    ["secret1", "secret2", "The two are not the same"],
    ["secret1", "secret1", "Pump: The device did not accept it"],
  ] as const) {
    await page.getByLabelText("Password").fill(first);
    await page.getByLabelText("The same again").fill(again);
    await button("Send").click();
    await expect.element(page.getByText(said)).toBeVisible();
  }
  await expect.poll(() => document.body.innerHTML).not.toContain("secret1");
  // The password must not be kept as the channel's reading either, where other tiles could show
  // it.
  expect([sent(), live.reading("d:level")]).toEqual([["secret1"], undefined]);
});

// Send stays disabled until the second secret is filled in too. "0042" has to arrive as text,
// since a number would lose its zeros.
test("a secure action needs both secrets, and its template carries them", async () => {
  const payloadTemplate = '{"pin": "{{value}}", "code": "{{value2}}"}';
  const { params } = showTile(
    "secureaction",
    { buttonText: "Open", secondLabel: "Code" },
    { payloadTemplate },
  );
  await button("Open").click();
  await page.getByLabelText("PIN").fill("0042");
  await expect.element(button("Send")).toBeDisabled();
  await page.getByLabelText("Code").fill("7");
  await button("Send").click();
  await expect.element(page.getByText("Done")).toBeVisible();
  expect(params()).toEqual([{ pin: "0042", code: "7" }]);
});

test.each([
  ["stays", 1],
  ["leaves", 0],
])("who %s hears that a secure action may have been done", async (_, tiles) => {
  const { call, redraw } = showTile("secureaction", { buttonText: "Open", requirePin: false });
  const answer = Promise.withResolvers<unknown>();
  call.mockReturnValue(answer.promise);
  await button("Open").click();
  await button("Yes").click();
  // The call must have begun before the tile is removed, or there would be no open answer to lose.
  await vi.waitUntil(() => call.mock.calls.length > 0);
  if (tiles === 0) redraw([]);
  // Makes sure that the tile is still there, or has gone, before the answer is lost. The message
  // has to appear in both cases.
  await expect.poll(() => button("Open").elements().length).toBe(tiles);
  answer.reject(lost);
  await expect
    .element(page.getByText("No answer from Pump. It may have been done all the same."))
    .toBeVisible();
});

test("a hue goes out as a colour where the design asks for one", async () => {
  const { live, sent } = showTile("colorpicker", { sendHex: true });
  // The colour is reported without "#" and read as hue 120. Home moves to hue 0, which goes out as
  // "#ff0000".
  live.put("d:level", "00ff00", 1);
  await expect.element(page.getByRole("slider")).toHaveValue("120");
  await focus(page.getByRole("slider"));
  await userEvent.keyboard("{Home}");
  await expect.poll(sent).toEqual(["#ff0000"]);
});

test("a sparkline whose history can't be read says so, and is read again by the next tile", async () => {
  const thermo = (id: string) => widgetOf("thermo", { id, bind });
  // Starts without tiles, so that the failing history is in place before the first one reads it.
  const { history, redraw } = showTiles([]);
  history.mockRejectedValue(new Error("No connection"));
  redraw([thermo("a")]);
  await expect.element(page.getByText("The history could not be loaded.")).toBeVisible();
  history.mockResolvedValue([1, 2, 3].map((value) => ({ ts: value, value })));
  // The second tile has another id but the same binding, so the earlier failure must not be reused
  // for it. The gradient in the page shows that a line was drawn.
  redraw([thermo("b")]);
  await expect.poll(() => document.querySelector("linearGradient")).not.toBeNull();
});
