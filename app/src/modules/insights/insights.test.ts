/*
 * Checks the wording of schedules and times, the conversion between UTC and the phone's time zone,
 * and the handling of recipients. All offsets are minutes to add to UTC and are passed in, so the
 * results don't depend on the zone of the machine.
 */
import { expect, test } from "vitest";
import { readFeed } from "./InsightsApi";
import { scheduleText, whenText } from "./insightsWording";
import { badRecipients, recipientsOf } from "./recipients";
import { hoursOfDay, localWeekdayOf, utcHourNear, utcWeekdayFor } from "./reportTime";

// The first row is 2:00 UTC plus 330 minutes, so 7:30. The next three cross midnight and move the
// weekday; the two after them rely on the reader's clamping and defaults.
test.each([
  [{ hour: 2 }, 330, "Every day at 7:30 AM"],
  [{ cadence: "weekly", weekday: 1, hour: 3 }, -480, "Every Sun at 7:00 PM"],
  [{ cadence: "weekly", weekday: 6, hour: 20 }, 600, "Every Sun at 6:00 AM"],
  [{ cadence: "weekly", weekday: 0, hour: 3 }, -210, "Every Sat at 11:30 PM"],
  [{ cadence: "weekly", weekday: 9, hour: 30 }, 0, "Every Sat at 11:00 PM"],
  [{ cadence: "monthly" }, 0, "Every day at 7:00 AM"],
  [{ cadence: "hourly", hour: 3 }, 60, "Every hour"],
])("the schedule %j at an offset of %i reads %s", (json, offset, text) => {
  const [report] = readFeed({ insights: [] }, { reports: [json] }).reports;
  // Turns any whitespace, such as a no-break space before AM, into a plain one.
  expect(scheduleText(report!, offset).replaceAll(/\s/g, " ")).toBe(text);
});

// The hours are UTC and land near 7 in the morning: 15:00 minus 480 minutes is 7:00, and 21:00
// plus 570 is 6:30 the next day.
test.each([
  [60, 6],
  [-480, 15],
  [330, 2],
  [-210, 11],
  [570, 21],
])("at an offset of %i a new report starts at hour %i, and each day comes back as chosen", (offset, hour) => {
  expect(utcHourNear(offset)).toBe(hour);
  const hours = hoursOfDay(offset);
  // Math.abs also turns the -0 from -480 % 60 into 0, which toBe tells apart.
  expect(hours[0]?.minute).toBe(Math.abs(offset % 60));
  for (const choice of hours)
    for (const day of [0, 6])
      expect(localWeekdayOf(utcWeekdayFor(day, choice.hour, offset), choice.hour, offset)).toBe(day);
});

// Hours are cut, not rounded, so 90 minutes is 1 h.
test.each([
  [90, "in 1 h"],
  [30 * 60, "in 30 h"],
  [5, "in 5 min"],
  [0.1, "just now"],
  [-0.9, "just now"],
  [-25 * 60, "1 d ago"],
])("%d minutes from now is %s", (minutes, text) => {
  expect(whenText(minutes * 60_000, 0)).toBe(text);
});

// Separators alone give undefined, not an empty string.
test.each([
  [" a@b.co , c@d.e.f, ", [], "a@b.co , c@d.e.f,"],
  [" , ,", [], undefined],
  ["a@b, a b@c.de", ["a@b", "a b@c.de"], "a@b, a b@c.de"],
])("of the recipients %j, %j are bad and %j is sent", (typed, bad, sent) => {
  expect([badRecipients(typed), recipientsOf(typed)]).toEqual([bad, sent]);
});
