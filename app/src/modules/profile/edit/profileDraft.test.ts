/*
 * Pins down how a stored user becomes a draft and how changes go back into the record. The cases
 * care most about what must not get lost: settings that this app doesn't know, and phone numbers
 * that it can't read. The tables cover odd stored settings and phone numbers in both directions.
 */
import type { User } from "@kestrin/client";
import { expect, test } from "vitest";
import { readPhone } from "./phoneNumbers";
import { draftOf, problemsOf, withChanges } from "./profileDraft";

/**
 * Has neither a phone nor `additionalInfo`, so each test adds just what it is about.
 */
const ada: User = { email: "ada@example.org", authority: "CUSTOMER_USER" };

test("a user without settings gets all four, and their own record stays as it was", () => {
  // The record is frozen, so writing to it would throw here and fail the test.
  expect(withChanges(Object.freeze(ada), { unitSystem: "imperial" }).additionalInfo).toEqual({
    lang: "en",
    unitSystem: "IMPERIAL",
    homeDashboardId: null,
    homeDashboardHideToolbar: true,
  });
});

test("what nobody touched is kept, also where it can't be read; what was emptied goes", () => {
  const additionalInfo = {
    lang: "de_DE",
    homeDashboardId: "gone",
    homeDashboardHideToolbar: false,
    other: 1,
  };
  // "extension 12" is no phone number, yet it must survive a change of the first name.
  const user = { ...ada, phone: "extension 12", additionalInfo };
  expect(withChanges(user, { firstName: "Ada" })).toMatchObject({ ...user, firstName: "Ada" });

  // An emptied phone loses its key altogether, while an emptied dashboard keeps its key with null.
  const emptied = withChanges(user, { homeDashboardId: null, phone: { country: "US", number: "" } });
  expect(emptied).not.toHaveProperty("phone");
  expect(emptied.additionalInfo).toMatchObject({ homeDashboardId: null });
});

test.for([
  [
    { lang: "zh_TW", unitSystem: "Metric" },
    { lang: "zh_TW", unitSystem: "metric" },
  ],
  [
    { unitSystem: 7, homeDashboardHideToolbar: "maybe" },
    { unitSystem: "auto", homeDashboardHideToolbar: true },
  ],
  [{ homeDashboardHideToolbar: "false" }, { homeDashboardHideToolbar: false }],
] as const)("the stored %j opens as %j", ([additionalInfo, draft]) => {
  expect(draftOf({ ...ada, additionalInfo })).toMatchObject(draft);
});

test.for([
  ["+919876543210", "IN", "9876543210"],
  ["+14165550123", "CA", "4165550123"],
  ["extension 12", "US", "extension 12"],
] as const)("%s is a number of %s", ([stored, country, number]) => {
  // Canada shares +1 with the United States, so the country has to come from the digits after it.
  expect(readPhone(stored)).toEqual({ country, number });
});

test.for([
  ["DE", "030 901820", "+4930901820"],
  ["IT", "06 6982 1234", "+390669821234"],
  ["US", "+91 98765 43210", "+919876543210"],
  ["IN", "98765", undefined],
  ["US", "1234567890", undefined],
  ["IN", "call 9876543210", undefined],
] as const)("in %s, %s is %s", ([country, number, sent]) => {
  // The same changes go through the check and into the record, so the two can't disagree: what has
  // no form to send must show a problem. A number with its own "+91" overrules the chosen "US".
  const changes = { phone: { country, number } };
  expect(problemsOf(changes).phone).toBe(sent ? undefined : "Phone is invalid");
  expect(withChanges(ada, changes).phone).toBe(sent);
});
