/*
 * Checks the text, search, code and select fields in a real browser, mostly through their labels
 * and roles as assistive technology finds them. Each test renders into a root of its own and then
 * types, pastes or clicks. Fields whose value must follow the typing get a small `Form` with
 * state; the others keep a fixed value, and a mock records what they report.
 */
import { useState, type ReactNode } from "react";
import { createRoot, type Root } from "react-dom/client";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { cdp, page, userEvent } from "vitest/browser";
import "../base.css";
import { KsCodeField } from "./KsCodeField";
import { KsSearchField } from "./KsSearchField";
import { KsSelect } from "./KsSelect";
import { KsTextField } from "./KsTextField";

let root: Root;
/**
 * Renders into the root of the running test, so calling it again would update the same tree and
 * not add a second one.
 */
const show = (view: ReactNode) => root.render(view);

beforeEach(() => {
  root = createRoot(document.body.appendChild(document.createElement("div")));
});

// Unmounts before the container is removed, so that effects are cleaned up while their elements
// are still in the page.
afterEach(() => {
  root.unmount();
  document.body.replaceChildren();
});

test("an error is tied to its field, and a password can be looked at", async () => {
  show(<KsTextField label="Password" type="password" required value="secret" error="Too short" />);
  // The star comes from `required`, which makes it part of the label's text.
  const field = page.getByLabelText("Password*");
  await expect.element(field).toHaveAttribute("type", "password");
  await expect.element(field).toHaveAccessibleDescription("Too short");
  await expect.element(field).toBeInvalid();
  await page.getByRole("button", { name: "Show password" }).click();
  await expect.element(field).toHaveAttribute("type", "text");
});

test("a search is reported once people pause, and never twice", async () => {
  // Fake timers, so that a slow machine doesn't cause a pause.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  // Registered at once, so the real timers return even if an expectation below fails.
  onTestFinished(() => void vi.useRealTimers());
  const search = vi.fn<(text: string) => void>();
  show(<KsSearchField onSearch={search} />);
  const field = page.getByRole("searchbox");
  await field.click();
  await userEvent.keyboard("abc");
  // One millisecond before the pause of 150 ends nothing may be reported; the next one brings a
  // single call with the whole text and not one for each letter.
  vi.advanceTimersByTime(149);
  expect(search).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(search.mock.calls).toEqual([["abc"]]);

  // The text goes to "abcd" and back to "abc", which has been reported already, so even a long
  // pause adds no call.
  await userEvent.keyboard("d{Backspace}");
  vi.advanceTimersByTime(1000);
  expect(search).toHaveBeenCalledOnce();

  await page.getByRole("button", { name: "Clear" }).click();
  await expect.element(field).toHaveFocus();
  // Emptying the field also goes through a timer, which stands still until the fake clock is
  // advanced.
  vi.advanceTimersByTime(150);
  expect(search.mock.calls).toEqual([["abc"], [""]]);
  await expect.element(page.getByRole("button", { name: "Clear" })).not.toBeInTheDocument();
});

test("a phone number that an input method composes stands there once, in plain digits", async () => {
  const Form = () => {
    const [value, setValue] = useState("");
    return <KsTextField label="Phone" type="tel" value={value} onChange={setValue} />;
  };
  show(<Form />);
  const field = page.getByLabelText("Phone");
  await field.click();
  // Each text is the whole composition so far and replaces the one before. A field that changed
  // the digits in the middle of it could end up with some of them twice.
  for (const text of ["१", "१२", "१२३"])
    await cdp().send("Input.imeSetComposition", { text, selectionStart: 3, selectionEnd: 3 });
  await cdp().send("Input.insertText", { text: "१२३" });
  await expect.element(field).toHaveValue("123");
});

test.each([
  ["url", "\u200bhttps://example.com\ufeff", "https://example.com"],
  ["tel", "\u202a+44 20 7946 0123\u202c", "+44 20 7946 0123"],
  ["text", "\u200b", ""],
  ["text", "ಪಾಸ್\u200cವರ್ಡ್ \u200e(1)", "ಪಾಸ್\u200cವರ್ಡ್ \u200e(1)"],
  ["password", "\u200bhunter2", "\u200bhunter2"],
] as const)("into a field for %s, %j is pasted as %j", async (type, pasted, taken) => {
  const change = vi.fn<(text: string) => void>();
  show(<KsTextField label="Field" type={type} value="" onChange={change} />);
  await page.getByLabelText("Field").fill(pasted);
  // The mock must have been called even where the result is "", because without a call `lastCall`
  // is undefined.
  expect(change.mock.lastCall).toEqual([taken]);
});

test("words that are cut to their greatest length say so", async () => {
  const Form = () => {
    const [value, setValue] = useState("");
    return <KsTextField label="Name" maxLength={8} value={value} onChange={setValue} />;
  };
  show(<Form />);
  await page.getByLabelText("Name").click();
  await userEvent.keyboard("Boiler");
  // "Boiler" has 6 of 8 characters, so no count is shown yet. " pump" would make 11; the text is
  // cut to 8, and the count appears.
  expect(page.getByText("/8").elements()).toEqual([]);
  await userEvent.keyboard(" pump");
  await expect.element(page.getByText("8/8")).toBeVisible();
});

test("a code is taken from whatever was pasted with it", async () => {
  const complete = vi.fn<(code: string) => void>();
  const Form = () => {
    const [code, setCode] = useState("");
    return (
      <>
        <input aria-label="Message" defaultValue="Your code: 491 207." />
        <KsCodeField label="Code" value={code} onChange={setCode} onComplete={complete} />
      </>
    );
  };
  show(<Form />);
  await page.getByLabelText("Message").click();
  // Selects and copies the whole sentence, so the words, the space between the digits and the full
  // stop are pasted too.
  await userEvent.keyboard("{Control>}a{/Control}");
  await userEvent.copy();
  await page.getByLabelText("Code", { exact: true }).click();
  await userEvent.paste();
  await expect.element(page.getByLabelText("Code", { exact: true })).toHaveValue("491207");
  // Six digits complete the code, and that is reported once, without the space.
  expect(complete).toHaveBeenCalledExactlyOnceWith("491207");
});

test("a PIN and a code have plain digits, whichever the keyboard brings", async () => {
  const change = vi.fn<(text: string) => void>();
  show(
    <>
      <KsTextField label="PIN" type="password" inputMode="numeric" value="" onChange={change} />
      <KsCodeField label="Code" value="" onChange={change} />
    </>,
  );
  // Arabic and Devanagari digits for the same number. Both fields share one mock, so its calls
  // stand in the order of filling.
  await page.getByLabelText("PIN").fill("٤٩١٢");
  await page.getByLabelText("Code").fill("४९१२");
  expect(change.mock.calls).toEqual([["4912"], ["4912"]]);
});

test("a select opens on the chosen option and reports another", async () => {
  const change = vi.fn<(value: number) => void>();
  // The index serves as the value: Kitchen is 0, Roof 1 and Garden 2. One step down from Roof
  // therefore reports 2.
  const options = ["Kitchen", "Roof", "Garden"].map((label, value) => ({ label, value }));
  show(<KsSelect label="Room" options={options} value={1} onChange={change} />);
  const select = page.getByRole("combobox", { name: "Room" });
  await select.click();
  await expect.element(page.getByRole("option", { name: "Roof" })).toHaveFocus();
  await userEvent.keyboard("{ArrowDown}{Enter}");
  expect(change).toHaveBeenCalledExactlyOnceWith(2);
  // Once the list has closed, the focus must be back on the select, where a keyboard continues.
  await expect.element(select).toHaveFocus();
});
