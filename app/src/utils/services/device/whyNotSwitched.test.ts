/*
 * Pins the sentence that people read for each kind of failure, once with the name of the thing
 * through `whyNotSwitched` and once without it through `sayWhy`.
 */
import { OrvantaError } from "@kestrin/client";
import { expect, test } from "vitest";
import { S } from "@/generated/S";
import { KestrinBackendException } from "../brand/KestrinBackendException";
import { sayWhy } from "@/utils/services/failure/whyNotDone";
import { DeviceRefusal } from "./callDevice";
import { whyNotSwitched } from "./whyNotSwitched";

const noAccess = "You do not have access to this.";
const offline = "Is the device offline?";

// The device's words are trimmed and follow the name; a refusal without words gets the fallback. A
// 404 means that the thing is gone only if it came from the platform, while a foreign one reads
// like no answer.
test.each([
  [new DeviceRefusal({ status: "error", msg: " Locked at the panel " }), "Pump: Locked at the panel"],
  [new DeviceRefusal({ status: "error" }), offline],
  [new OrvantaError("", { status: 401 }), noAccess],
  [new OrvantaError("", { status: 403 }), noAccess],
  [new KestrinBackendException(403, ""), noAccess],
  [new OrvantaError("", { status: 504 }), offline],
  [new OrvantaError("", { status: 404, isFromPlatform: true }), S.cwGoneAny],
  [new OrvantaError("", { status: 404, isForeign: true }), offline],
])("a command that ended in %o reads: %s", (error, sentence) => {
  expect(whyNotSwitched(error, "Pump", offline)).toBe(sentence);
});

// No name is passed here, so the device's "Busy" stands alone.
test.each([
  [new DeviceRefusal({ status: "error", reason: "Busy" }), "Busy"],
  [new OrvantaError("", { status: 403 }), noAccess],
  [new OrvantaError("", { status: 504 }), offline],
])("where a page has one sentence for all, %o reads: %s", (error, sentence) => {
  expect(sayWhy(error, () => offline)).toBe(sentence);
});
