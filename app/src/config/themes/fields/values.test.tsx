/*
 * Tests the fields whose value is a number, a date, a range, a list of days or an option.
 * `showField` plays the parent: it holds the value, passes it back after each report and collects
 * the reports. The tests then compare that list, which also shows what was held back as invalid.
 * `fieldsAreValid` tells whether a form could be sent at that moment.
 */
import { pause } from "@kestrin/client";
import { useState, type ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { KsDateField } from "./KsDateField";
import { fieldsAreValid } from "./KsForm";
import { KsNumberField } from "./KsNumberField";
import { KsRangeField } from "./KsRangeField";
import { KsSelect } from "./KsSelect";
import { KsStepper } from "./KsStepper";
import { KsWeekdayField } from "./KsWeekdayField";
import { numberProblem } from "./numberProblem";

/** Renders a field with a state of its own, and returns the values that it has reported. */
function showField<T>(initial: T, draw: (value: T, onChange: (value: T) => void) => ReactNode): T[] {
  // The array is returned while still empty and grows as the field reports, so read it after the
  // actions.
  const reported: T[] = [];
  const Field = () => {
    const [value, setValue] = useState(initial);
    return draw(value, (next) => {
      reported.push(next);
      setValue(next);
    });
  };
  show(<Field />);
  return reported;
}

// A comma or dot can mark a fraction or group digits. With `whole` only groups are possible, so
// "10,000" is ten thousand; without it the same text has two readings, and people are asked which
// they mean. "10.000" passes there as 10. Both bounds belong to the range: 1440 passes and 1441
// doesn't.
test.each([
  ["", {}, undefined],
  ["-0,5", { min: -1 }, undefined],
  ["١٢٫٥", { min: 12.5, max: 12.5 }, undefined],
  ["1,2,3", {}, "Enter a number"],
  ["1,5", { whole: true }, "Enter a whole number"],
  ["10,000", { whole: true, min: 10_000, max: 10_000 }, undefined],
  ["-1.00.000", { whole: true, min: -100_000, max: -100_000 }, undefined],
  ["10.000", { min: 10, max: 10 }, undefined],
  ["10,000", { min: 0 }, "Write 10000 or 10"],
  ["0", { min: 1 }, "At least 1"],
  ["1440", { min: 0, max: 1440 }, undefined],
  ["1441", { min: 0, max: 1440 }, "From 0 to 1440"],
])("%j under %j is told: %s", (text, rule, problem) => expect(numberProblem(text, rule)).toBe(problem));

test("a number stays as it is typed, and follows a change from outside", async () => {
  showField<number | undefined>(undefined, (value, onChange) => (
    <>
      <KsNumberField label="Latitude" min={10} value={value} onChange={onChange} />
      <button onClick={() => onChange(12.97)}>Here</button>
    </>
  ));
  const field = page.getByLabelText("Latitude");
  await field.click();
  await userEvent.keyboard("1");
  // 1 is below the minimum of 10, but it may be the start of 15, so no error is shown during
  // typing.
  await expect.element(field).not.toHaveAttribute("aria-invalid");
  await userEvent.keyboard("5,0");
  // The text must not be rewritten to "15", or nobody could go on to type "15,05".
  await expect.element(field).toHaveValue("15,0");
  await userEvent.keyboard("x{Tab}");
  await expect.element(field).toHaveAccessibleDescription("Enter a number");
  // The value from outside replaces even an invalid text, and the field is valid again.
  await page.getByRole("button").click();
  await expect.element(field).toHaveValue("12.97");
  expect(fieldsAreValid()).toBe(true);
});

test("a stepper adds without a tail and stops at its end", async () => {
  const reported = showField(0.2, (value, onChange) => (
    <KsStepper label="Offset" step={0.1} max={0.35} value={value} onChange={onChange} />
  ));
  await page.getByRole("button", { name: "Increase" }).click();
  await userEvent.keyboard("{Enter}{Enter}");
  // In floating point 0.2 + 0.1 is 0.30000000000000004, which must be reported as 0.3. The second
  // step would reach 0.4 and ends at 0.35, and the third reports nothing.
  expect(reported).toEqual([0.3, 0.35]);
});

test("a stepper that is held goes on, faster after a while, until it is let go", async () => {
  const reported = showField(90, (value, onChange) => (
    <KsStepper label="Days" max={365} value={value} onChange={onChange} />
  ));
  const more = page.getByRole("button", { name: "Increase" });
  await expect.element(more).toBeVisible();
  // A `detail` of 1 marks the click as one by a pointer; with 0 it would count as a press of a key
  // and add a step.
  const fire = (type: string) =>
    more.element().dispatchEvent(new PointerEvent(type, { bubbles: true, detail: 1 }));
  fire("pointerdown");
  // Ten single steps lead from 90 to 100, and the first step of ten to 110. Waiting for that value
  // proves the change of pace.
  await expect.poll(() => reported).toContain(110);
  fire("pointerup");
  fire("click");
  const reached = reported.length;
  // Only the first eleven are compared, since more steps may come before the poll notices 110.
  expect(reported.slice(0, 11)).toEqual([91, 92, 93, 94, 95, 96, 97, 98, 99, 100, 110]);
  // Longer than three of the repeats at 90 ms, so a timer that was still running would show.
  await pause(300);
  expect(reported).toHaveLength(reached);
  await more.click();
  // A new tap moves by one again, from wherever the hold has ended.
  expect(reported.at(-1)).toBe(reported[reached - 1]! + 1);
});

test("a day is given in local time, and one out of bounds is not given", async () => {
  // The bound is at 14:00, yet the whole of March 5 is allowed: only the day counts. Months start
  // at 0, so 2 is March.
  const reported = showField<Date | undefined>(undefined, (value, onChange) => (
    <KsDateField label="Due" min={new Date(2025, 2, 5, 14)} value={value} onChange={onChange} />
  ));
  await page.getByLabelText("Due").fill("2025-03-04");
  expect(fieldsAreValid()).toBe(false);
  await expect.element(page.getByText("Not before Mar 5, 2025")).toBeVisible();
  await page.getByLabelText("Due").fill("2025-03-05");
  // March 4 was refused and is missing here. The day that was accepted is given as midnight in
  // local time.
  expect(reported).toEqual([new Date(2025, 2, 5)]);
});

test("a range can be moved past its own end, and is only given in order", async () => {
  const at = (day: number) => new Date(2025, 2, day, 9);
  const reported = showField({ from: at(1), to: at(2) }, (value, onChange) => (
    <KsRangeField withTime value={value} onChange={onChange} />
  ));
  // The start now equals the end, which is not enough: the end must be later. The field keeps this
  // start without reporting it.
  await page.getByLabelText("From").fill("2025-03-02T09:00");
  await expect.element(page.getByText("The end time must be after the start time")).toBeVisible();
  expect(fieldsAreValid()).toBe(false);
  await page.getByLabelText("To").fill("2025-03-09T09:00");
  // One report with both new ends, and none for the state in between.
  expect(reported).toEqual([{ from: at(2), to: at(9) }]);
  expect(fieldsAreValid()).toBe(true);
});

test("weekdays are told in the order of the week, however they are tapped", async () => {
  const reported = showField([3], (value, onChange) => (
    <KsWeekdayField label="Days" value={value} onChange={onChange} />
  ));
  await page.getByRole("button", { name: "Sunday" }).click();
  await page.getByRole("button", { name: "Wednesday" }).click();
  // Sunday is tapped last but stands first, and the second tap takes Wednesday, 3, out again.
  expect(reported).toEqual([[0, 3], [0]]);
});

test("a select reports a pick of the entry that it shows", async () => {
  const change = vi.fn();
  // The only option is already chosen. A native select fires no change event for picking it again,
  // but this one must report it.
  show(<KsSelect label="Window" options={[{ value: 1, label: "Custom" }]} value={1} onChange={change} />);
  await page.getByRole("combobox").click();
  await page.getByRole("option").click();
  expect(change).toHaveBeenCalledExactlyOnceWith(1);
});
