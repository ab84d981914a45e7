/*
 * Tests the HTML cleaner directly, and the JSON, console, log, fleet and rich text tiles as people
 * see them in a browser. In the tile tests, values enter through `live.put`, commands arrive at
 * the `call` mock and the past comes from the `history` mock. Expectations on the page are polled,
 * because tiles render some time after a value is put.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { widgetOf } from "../../testing";
import { showTiles } from "../testing";
import { cleanHtml } from "./cleanHtml";

/**
 * Matches the key "d:said" under which the tests put values.
 */
const bind = { deviceId: "d", channel: "said" };
const button = (name: string) => page.getByRole("button", { name, exact: true });
const sees = (text: string) => expect.element(page.getByText(text, { exact: true })).toBeVisible();

test.each([
  ['<b onclick="x()" id="root" class="tile">a</b><script>x()</script>', "<b>a</b>"],
  ["<iframe srcdoc=a></iframe><object></object><svg><script>x()</script></svg><style>*{}</style>", ""],
  ['<form action="https://a.example"><input name=pin><button>Go</button></form>', "Go"],
  [
    '<a href="javascript:x()">a</a><a href="intent://b">b</a><a href="/login">c</a>',
    "<a>a</a><a>b</a><a>c</a>",
  ],
  ['<a href="MAILTO:a@b.example" target="_top">a</a>', '<a href="mailto:a@b.example">a</a>'],
  ['<p style="position:fixed;background-image:url(/x);color:red">a</p>', '<p style="color: red;">a</p>'],
  ['<img src="/api/logout" srcset="/x 2x">', '<img alt="" loading="lazy" referrerpolicy="no-referrer">'],
  [
    '<video src="https://a.example/v.mp4" autoplay></video>',
    '<video src="https://a.example/v.mp4" controls="" playsinline="" preload="metadata"></video>',
  ],
])("rich text %s", (html, cleaned) => {
  // Reading the nodes back gives the browser's own spelling, so the expected strings have
  // `mailto:` in lower case and `color: red;` with its space and semicolon.
  const place = document.createElement("div");
  place.append(cleanHtml(html));
  expect(place.innerHTML).toBe(cleaned);
});

test("JSON is laid out, and other text is shown as it is and marked", async () => {
  const { live } = showTiles([widgetOf("jsonview", { bind })]);
  await sees("Nothing received yet");
  // Quotes and colons inside a name and a text, an exponent and a null are where splitting into
  // pieces could go wrong. The text of the whole `pre` would reveal a lost or doubled letter.
  const value = { 'a "b":': ["1:", -2e-7, null] };
  live.put("d:said", JSON.stringify(value), 1);
  await expect.poll(() => document.querySelector("pre")?.textContent).toBe(JSON.stringify(value, null, 2));
  // This integer is too large for a JavaScript number to hold exactly, so parsing and printing it
  // again would change its digits.
  live.put("d:said", '{"card":[12345678901234567890]}', 2);
  await expect.element(page.getByText("12345678901234567890")).toBeVisible();
  live.put("d:said", "<b>warm</b>", 3);
  await sees("<b>warm</b>");
  await sees("not JSON");
});

test("a console sends one command at a time, tells each outcome, and takes a command back", async () => {
  const { call } = showTiles([widgetOf("console", { bind: { deviceId: "d", rpc: "shell" } })]);
  const field = page.getByRole("textbox");
  const lines = () =>
    [...document.querySelectorAll<HTMLElement>("[data-kind]")].map((line) => line.dataset["kind"]);
  // Stays open while the second command is typed, so "again" meets a console that still waits for
  // its answer.
  const reply = Promise.withResolvers();
  // The first call waits, the second fails, and later ones would succeed by default.
  call.mockReturnValueOnce(reply.promise).mockRejectedValueOnce(new Error("Timeout"));
  await field.fill("  reboot ");
  await userEvent.keyboard("{Enter}again{Enter}");
  reply.resolve({ status: "busy" });
  // A reply with the status "busy" counts as an error, although the call itself succeeded.
  await expect.poll(lines).toEqual(["cmd", "error"]);
  // One call proves that "again" wasn't sent, and its value that the spaces around "reboot" were
  // trimmed.
  expect(call.mock.calls.map(([, body]) => body)).toMatchObject([
    { method: "shell", params: { value: "reboot" } },
  ]);

  // Clicking the command in the list puts it back into the field, so the next button sends it
  // again and meets the prepared timeout.
  (button("reboot").element() as HTMLElement).click();
  await button("Send command").click();
  await expect.element(page.getByText("No reply: the device is offline")).toBeInTheDocument();
});

test("a console without a command sends nothing", async () => {
  // This binding has a channel to read but no `rpc`, which the console needs for sending.
  showTiles([widgetOf("console", { bind })], { size: { width: 200, height: 192 } });
  await expect.element(page.getByRole("textbox")).toBeDisabled();
  await sees("This console is not set up to send commands.");
});

test("a log whose history fails says so, takes live lines, and merges the history when it comes", async () => {
  const { live, history } = showTiles([widgetOf("log", { bind, opts: { showTs: false } })]);
  history.mockRejectedValue(new Error("No connection"));
  await expect.element(page.getByRole("alert")).toHaveTextContent("The history could not be loaded.");
  // The live line arrives before the history but has the later time, so the merged log must put
  // "first" ahead of it.
  live.put("d:said", "second", 2);
  history.mockResolvedValue([{ ts: 1, value: "first" }] as never);
  (button("Try again").element() as HTMLElement).click();
  await expect.element(page.getByRole("log")).toHaveTextContent("firstsecond");
});

test("a fleet is all clear only when all report, and a chip picks its device before it leaves", async () => {
  const rows = ["a", "b"].map((deviceId) => ({
    deviceId,
    channel: "trip",
    label: deviceId,
    valueType: "bool",
  }));
  const { live, nav } = showTiles([widgetOf("fleetsummary", { opts: { rows, navTo: "z1" } })]);
  live.put("a:trip", false, 1);
  await sees("1 of 2 reporting");
  live.put("b:trip", false, 1);
  await sees("All clear");
  // A word is no answer for a "bool" channel, so the device counts as not reporting, neither clear
  // nor in alarm.
  live.put("b:trip", "ERR", 2);
  await sees("1 of 2 reporting");
  live.put("b:trip", true, 3);
  await sees("1 of 2 in alarm");
  // `b` is designed second, but its alarm brings its chip to the front.
  const first = page.getByRole("button", { name: /^. — / }).first();
  await expect.element(first).toHaveAccessibleName("b — On");
  (first.element() as HTMLElement).click();
  expect([nav.pick.mock.calls, nav.go.mock.calls]).toEqual([[["b"]], [["z1"]]]);
  // Checks the order across both mocks, which the separate lists of calls can't show.
  expect(nav.pick).toHaveBeenCalledBefore(vi.mocked(nav.go));
});

test("a telephone link in a text asks before it calls, and none has the phone forward its calls", async () => {
  // Keeps the browser from opening anything and records the address instead.
  const opened = vi.spyOn(window, "open").mockReturnValue(null);
  const html = '<a href="tel:**21*555%23">Help</a> <a href="tel:+49555">Office</a>';
  showTiles([widgetOf("richtext", { opts: { html } })]);
  await page.getByRole("link", { name: "Help" }).click();
  // `%23` is an encoded "#", so this address holds a dialling code and is refused before any
  // question appears.
  await sees("Can't launch url: tel:**21*555%23");
  await page.getByRole("link", { name: "Office" }).click();
  await expect.element(page.getByRole("alertdialog")).toBeVisible();
  // The dialog alone must not open the address; that happens only after "Call" is clicked.
  expect(opened).not.toHaveBeenCalled();
  await button("Call").click();
  await expect.poll(() => opened.mock.lastCall?.[0]).toBe("tel:+49555");
});
