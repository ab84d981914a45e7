/*
 * Feeds readers blank, unknown, oddly cased and absent values, and checks which become a default
 * and which throw.
 */
import { expect, test } from "vitest";
import { readLoginMobileInfo, readMobileBasicInfo, readTwoFaAccountConfig } from "../src/index";

test("what the login page is told", () => {
  // A blank version counts as absent, whereas "soon" below is refused.
  const versionInfo = { minVersion: "", latestVersion: "1.4.0" };
  const info = readLoginMobileInfo({ oAuth2ClientLoginInfos: [], versionInfo });
  expect(info.versionInfo?.minVersion).toBeUndefined();
  expect(info.versionInfo?.latestVersion).toMatchObject({ major: 1, minor: 4, maintenance: 0 });
  expect(() =>
    readLoginMobileInfo({ oAuth2ClientLoginInfos: [], versionInfo: { minVersion: "soon" } }),
  ).toThrow("Invalid platform version");
});

test("pages of a kind that the app doesn't know are kept as unknown", () => {
  const { pages } = readMobileBasicInfo({
    pages: [{ id: "DEVICE_LIST" }, { id: "scenes" }, { label: "Mine" }],
  });
  // Known ids come out in lower case. An unknown id and an absent one both give the string
  // "undefined", not the value.
  expect(pages?.map(({ id }) => id)).toEqual(["device_list", "undefined", "undefined"]);
});

test.each([
  [
    { providerType: "totp", useByDefault: false, authUrl: "otpauth://x" },
    { providerType: "TOTP", useByDefault: false, authUrl: "otpauth://x" },
  ],
  [
    { providerType: "BACKUP_CODE", useByDefault: false },
    { providerType: "BACKUP_CODE", useByDefault: false, codes: [] },
  ],
])("a second factor %o", (source, expected) => {
  // toEqual ignores keys whose value is undefined, so an optional field may come back undefined
  // without failing here.
  expect(readTwoFaAccountConfig(source)).toEqual(expected);
});

test("a second factor of no kind", () => {
  expect(() => readTwoFaAccountConfig({ useByDefault: true })).toThrow("Missing providerType!");
});
