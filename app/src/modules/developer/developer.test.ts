/*
 * Checks the wording of webhooks and refusals from raw server replies, through the same reading
 * functions that the pages use.
 */
import { expect, test } from "vitest";
import { S } from "@/generated/S";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { readWebhook } from "./DeveloperApi";
import { devWhy, webhookLine } from "./developerWording";

// The rows cover loose input: blanks around the star, an empty name between commas, 2.9 failures
// cut to 2, a count sent as text that is ignored, and a number as an event name.
test.each([
  [{}, "all events"],
  [{ events: " * " }, "all events"],
  [{ events: "a, ,b", failCount: 2.9 }, "a, b · 2 recent failures"],
  [{ events: ["a", 7], failCount: "3" }, "a, 7"],
])("the webhook %j reads %s", (json, line) => expect(webhookLine(readWebhook(json))).toBe(line));

// The last row has a code that every plain object inherits as a property name. It must lead to the
// fallback, not to the inherited function.
test.each([
  [403, { error: "key_policy", details: { why: "keys_off" } }, S.dvwKeysOff],
  [403, { error: "key_policy" }, S.dvwAdminsOnly],
  [403, {}, S.dvwForbidden],
  [404, {}, S.dvwGone],
  [400, { error: "constructor" }, "fallback"],
])("the refusal %i %j has its sentence", (status, body, sentence) =>
  expect(devWhy(new KestrinBackendException(status, JSON.stringify(body)), "fallback")).toBe(sentence),
);
