/*
 * Checks how a reply is read and a save written, and the limits of the wording helpers for phone
 * numbers, times and results.
 */
import { expect, test } from "vitest";
import { answering } from "@/utils/testing/answering";
import { DeliveryApi } from "./DeliveryApi";
import { ndPhoneOk, resultLine, timeOf } from "./deliveryWording";

test("only available channels are offered, and a save sends neither empty lists nor a blank phone", async () => {
  // `sent` records the requests as text, so the load is at 0 and the save at 1. The text "true"
  // and a missing `available` both count as not available, and the null list of `report` is read
  // as empty and dropped.
  const { backend, sent } = answering({
    channels: [
      { channel: "email", available: true },
      { channel: "sms", available: "true" },
      { channel: "push" },
    ],
    categories: [],
    muted: { alarm: ["sms"], report: null },
    quietStart: "22:00",
    phone: " ",
  });
  const { channels, choices } = await DeliveryApi.load(backend);
  expect(channels).toEqual(["email"]);
  await DeliveryApi.save(backend, choices);
  expect(JSON.parse(sent[1]!.replace("PUT /api/me/notifications ", ""))).toEqual({
    muted: { alarm: ["sms"] },
    quietStart: "22:00",
    quietEnd: null,
    timezone: expect.any(String),
    phone: null,
    whatsappOptIn: false,
  });
});

// Only digits are counted: the second number has 12, within the 10 to 15 allowed.
test.each([
  ["  ", true],
  ["+91 (98765) 432-10", true],
  ["123456789", false],
  ["123456789012345", true],
  ["1234567890123456", false],
])("the phone number %j is right: %s", (text, isRight) => expect(ndPhoneOk(text)).toBe(isRight));

test("stored times are padded, and odd ones left out", () => {
  expect(["7:5", "22:00:00", "24:00", "7"].map(timeOf)).toEqual(["07:05", "22:00", undefined, undefined]);
});

test("an unknown channel and an unknown reason still make a line", () => {
  // Plain objects inherit a `constructor`, so a careless lookup would find a function instead of
  // falling back.
  expect(resultLine({ channel: "pager", going: false, reason: "constructor" })).toBe("pager: not sent");
});
