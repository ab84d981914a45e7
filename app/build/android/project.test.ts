import { expect, test } from "vitest";
import { settings } from "../../src/config/settings";
import { manifestOf, simulatorSettings } from "./project";

test("the app's own defaults never go into a package", () =>
  expect(simulatorSettings(settings)).toEqual(
    expect.arrayContaining(["platformUrl", "brandUrl", "webUrl", "oauthSecret", "mapTilesUrl"]),
  ));

test.each([
  ["http://127.0.0.1:4600/brand", undefined, true],
  ["http://192.168.1.20:4600/brand", "http://192.168.1.20:4600", true],
  ["https://localhost.example.com", "", false],
  ["https://iot.example.com", "http://192.168.1.20:4600", false],
  ["", undefined, false],
])("%j, with the simulator at %j, is refused: %s", (brandUrl, simulator, isRefused) =>
  expect(simulatorSettings({ brandUrl }, simulator)).toEqual(isRefused ? ["brandUrl"] : []),
);

test("a template that has changed gives no package that backs its keys up", () =>
  expect(() => manifestOf("<manifest><activity></activity></manifest>", settings)).toThrow(/allowBackup/));
