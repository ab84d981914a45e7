/*
 * Checks how a version is read from text and written back, and which servers the client accepts by
 * the version and type they report.
 */
import { expect, test } from "vitest";
import { OrvantaError, UnsupportedVersionError, type Requests } from "../src/index";
import { platformVersionFromString, versionString } from "../src/model/version";
import { checkPlatformVersion } from "../src/service/checkPlatformVersion";

// Text before the version and a fifth number are dropped, so what is written may be shorter than
// the source. Only the fields listed are compared.
test.each([
  ["3.9.0", "3.9.0", { major: 3, minor: 9, maintenance: 0, suffix: "", snapshot: false }],
  ["4.0.1.2RC-SNAPSHOT", "4.0.1.2RC-SNAPSHOT", { patch: 2, suffix: "RC", snapshot: true }],
  ["3.9.0.1.7", "3.9.0.1", { patch: 1 }],
  ["version 4.12.3", "4.12.3", { major: 4, minor: 12, maintenance: 3 }],
])("the version %s", (source, written, expected) => {
  const version = platformVersionFromString(source);
  expect(version).toMatchObject(expected);
  expect(versionString(version)).toBe(written);
});

test.each(["3.9", "abc", "", "3..9.1", "3.9.0."])("no version: '%s'", (source) => {
  expect(() => platformVersionFromString(source)).toThrow(`Invalid platform version string: ${source}`);
});

/**
 * Stands in for the server: whatever is asked, `info` is the answer.
 */
const ask = (info: unknown) => checkPlatformVersion({ get: async () => info } as unknown as Requests);

// 3.10.0 must count as later than 3.9.0, which a comparison as text would get wrong.
test.each(["3.9.0", "3.10.0", "4.0.0"])("works with a server of version %s", async (version) => {
  expect(versionString(await ask({ version, type: "VU" }))).toBe(version);
});

// Either the version is below 3.9.0, or the type isn't "VU", or the version can't be read. The
// message quotes the version as the server gave it.
test.each([
  ["3.8.9.9", { version: "3.8.9.9", type: "VU" }],
  ["3.8.10", { version: "3.8.10", type: "VU" }],
  ["4.0.0", { version: "4.0.0", type: "CE" }],
  ["4.0.0", { version: "4.0.0" }],
  ["next", { version: "next", type: "VU" }],
])("refuses a server of version %s that says %o", async (version, info) => {
  await expect(ask(info)).rejects.toThrow(`Unsupported Orvanta platform version: ${version}`);
});

test.each([undefined, {}, { type: "VU" }])("%o says nothing of a server's version", async (info) => {
  // Turns the rejection into a value. If `ask` succeeded, this would be a version and fail the
  // next check.
  const failure = await ask(info).catch((error: unknown) => error);
  expect(failure).toBeInstanceOf(OrvantaError);
  expect(failure).not.toBeInstanceOf(UnsupportedVersionError);
});
