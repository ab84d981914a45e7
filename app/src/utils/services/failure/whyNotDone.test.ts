/*
 * Checks the sentences that people read after a failure: the general one, the one for switching a
 * device, and a feature's own. The first table tells each error in both ways and also asks whether
 * the device counts as offline. The other tests cover when a feature's text gives way to a missing
 * right or to the PIN.
 */
import { OrvantaError } from "@kestrin/client";
import { expect, test } from "vitest";
import { S } from "@/generated/S";
import { KestrinBackendException } from "../brand/KestrinBackendException";
import { DeviceRefusal } from "../device/DeviceRefusal";
import { whyNotSwitched } from "../device/whyNotSwitched";
import { HeldBack } from "../kiosk/HeldBack";
import { failureOf, isDeviceOffline } from "./failureOf";
import { sayWhy, whyForbidden, whyNotDone } from "./whyNotDone";

const noAccess = "You do not have access to this.";
const onlyLooks = '{"error":"feature_not_entitled","details":{"feature":"device.control"}}';
const away = "Is the device offline?";

// The offline flag is independent of the kind: "not connected" with a 400 is a refusal, yet the
// device was away. An error code of "permissionDenied" outranks the reply's 400.
test.each([
  [new DeviceRefusal({ status: "error", msg: " Locked " }), "Locked", "Pump: Locked", false],
  [new DeviceRefusal({ status: "error" }), "Not done", away, false],
  [new OrvantaError("", { status: 504 }), "The server had a problem. Try again in a moment.", away, true],
  [new OrvantaError("Device is not connected", { status: 400 }), "Not done", away, true],
  [new DOMException("", "TimeoutError"), "The server did not answer in time. Try again.", away, true],
  [new OrvantaError("No", { errorCode: "permissionDenied", replyStatus: 400 }), noAccess, noAccess, false],
  [new KestrinBackendException(403, onlyLooks), S.mtpNeedsPerm, S.mtpNeedsPerm, false],
  [new OrvantaError("", { status: 401 }), "Not done", noAccess, false],
  [new OrvantaError("", { status: 404 }), "Not done", S.cwGoneAny, false],
  [new TypeError("x is not a function"), "Not done", away, false],
])("%s is told as: %s; of a device: %s", (error, sentence, ofDevice, isOffline) => {
  expect(whyNotDone(error, "Not done")).toBe(sentence);
  expect(whyNotSwitched(error, "Pump", away)).toBe(ofDevice);
  expect(isDeviceOffline(error)).toBe(isOffline);
});

test("a missing right is told where a feature would say the same of any failure, and with what it knows beyond that", () => {
  const [denied, broken] = [
    new KestrinBackendException(403, '{"plan":"Growth"}'),
    new OrvantaError("", { status: 500 }),
  ];
  // It says the same for every error, also for undefined, by which `sayWhy` recognises a text that
  // is only general.
  const vague = () => "Not run";
  const knowing = (error: unknown) => (failureOf(error).reply?.["plan"] ? "Part of Growth" : "Not run");
  // The order is vague with denied, vague with broken, then the same two for knowing.
  const said = [vague, knowing].flatMap((why) => [sayWhy(denied, why), sayWhy(broken, why)]);
  expect(said).toEqual([noAccess, "Not run", "Part of Growth", "Not run"]);
  // The plain sentence about access adds nothing, so it becomes undefined. The plan is news and
  // stays.
  expect([vague, knowing].map((why) => whyForbidden(denied, why))).toEqual([undefined, "Part of Growth"]);
});

test("for whoever closes the question for the PIN nothing has failed", () => {
  // The prefix must not appear in the result: `sayWhy` handles a held action before it calls this
  // function.
  const why = (error: unknown) => `Failed: ${whyNotDone(error)}`;
  expect(sayWhy(new HeldBack(), why)).toBe("Settings, deleting and leaving need the PIN");
});
