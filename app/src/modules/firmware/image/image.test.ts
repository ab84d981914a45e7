/*
 * Checks how images are recognised and searched, how versions compare, and which warnings an image
 * raises on a given device.
 */
import { firmwareImage } from "@kestrin/simulator";
import { expect, test } from "vitest";
import { FirmwareImage } from "./FirmwareImage";
import { compareVersions, updateWarnings } from "./updateWarnings";

test("an image is known by its head, and nothing else is one", () => {
  // 32 digits fill the version field without a closing zero, so the text must stop at the field's
  // width.
  const bytes = firmwareImage("1".repeat(32), "KESTRIN-C8");
  expect(FirmwareImage.parse(bytes.subarray(0, 208))).toEqual({
    project: "KESTRIN",
    version: "1".repeat(32),
    builtAt: "Mar  3 2026 10:20:30",
    idfVersion: "v5.3.2",
    size: 208,
  });
  const bigEndian = Buffer.from(bytes);
  bigEndian.writeUInt32BE(0xab_cd_54_32, 32);
  // One byte too short, the magic number in the wrong byte order, a cleared first byte, and
  // nothing at all.
  for (const other of [bytes.subarray(0, 207), bigEndian, Buffer.from(bytes).fill(0, 0, 1), new Uint8Array()])
    expect(FirmwareImage.parse(other)).toBeUndefined();
});

// In KKES the first K fails at its second byte, and the search has to go on from the next one.
test.each([
  ["KKES", true],
  ["xKES", true],
  ["xxKE", false],
])("KES in %s: %s", (text, found) => expect(FirmwareImage.contains(Buffer.from(text), "KES")).toBe(found));

test.each([
  ["1.2", "1.2.0", 0],
  ["2.0.1", "2.0.10", -1],
  ["3", "2.9.9", 1],
  ["beta", "1.0", undefined],
])("%s against %s is %s", (a, b, order) => expect(compareVersions(a, b)).toBe(order));

test.each([
  [{}, {}, []],
  [{}, { board: "" }, []],
  [{}, { board: "KESTRIN-S1" }, ["otherBoard"]],
  [{ version: "dev" }, { running: "dev" }, ["sameVersion"]],
  [{ version: "dev" }, {}, []],
  [{ project: "Kestrin", version: "1.9" }, { locked: true }, ["otherProduct", "older", "locked"]],
])("the image %j on the device %j warns of %j", (image, device, warnings) => {
  const bytes = firmwareImage("2.0", "KESTRIN-C8");
  // Version 2.0 raises no warning here. 1.9 counts as older than 1.10, though as text it would
  // sort after it.
  const usual = { board: "KESTRIN-C8", running: "1.10", locked: false };
  expect(
    updateWarnings({ ...FirmwareImage.parse(bytes)!, ...image }, bytes, { ...usual, ...device }),
  ).toEqual(warnings);
});
