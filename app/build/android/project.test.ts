import { execFileSync } from "node:child_process";
import { readdirSync } from "node:fs";
import { createRequire } from "node:module";
import { expect, test } from "vitest";
import { settings } from "../../src/config/settings";
import { buildFileOf, manifestOf, simulatorSettings, stylesOf, variablesOf } from "./project";

// `arrayContaining` lets further settings be found as well; these five must be among them.
test("the app's own defaults never go into a package", () =>
  expect(simulatorSettings(settings)).toEqual(
    expect.arrayContaining(["platformUrl", "brandUrl", "webUrl", "oauthSecret", "mapTilesUrl"]),
  ));

// Covers a loopback address, which is refused without any simulator given, and a network address
// that is refused as the simulator's own. A host that merely begins with "localhost" passes, and
// so does an unset URL.
test.each([
  ["http://127.0.0.1:4600/brand", undefined, true],
  ["http://192.168.1.20:4600/brand", "http://192.168.1.20:4600", true],
  ["https://localhost.example.com", "", false],
  ["https://iot.example.com", "http://192.168.1.20:4600", false],
  ["", undefined, false],
])("%j, with the simulator at %j, is refused: %s", (brandUrl, simulator, isRefused) =>
  expect(simulatorSettings({ brandUrl }, simulator)).toEqual(isRefused ? ["brandUrl"] : []),
);

// This manifest lacks the attribute to be changed. The function has to throw then, since a
// replacement that finds nothing would go unnoticed.
test("a template that has changed gives no package that backs its keys up", () =>
  expect(() => manifestOf("<manifest><activity></activity></manifest>", settings, true)).toThrow(
    /allowBackup/,
  ));

test("the template that is installed takes every change", () => {
  const archive = createRequire(import.meta.url).resolve("@capacitor/cli/assets/android-template.tar.gz");
  // `-O` writes the file from the archive to standard output, so nothing is unpacked on disk.
  const template = (file: string) => execFileSync("tar", ["-xzOf", archive, file], { encoding: "utf8" });
  const manifest = manifestOf(template("app/src/main/AndroidManifest.xml"), settings, true);
  expect(manifest).toContain('android:scheme="kestrin"');
  // The phone looks for each of these by its name.
  const classes = Array.from(manifest.matchAll(/android:name="\.(\w+)"/g), ([, name]) => `${name}.java`);
  // Sorted, so the order in the manifest doesn't matter, but a class too many or too few fails.
  expect(classes.toSorted()).toEqual(["FavouritesWidget.java", "MainActivity.java", "Messages.java"]);
  // Each class named in the manifest needs its source file; the folder may hold others besides.
  expect(readdirSync(`${import.meta.dirname}/java/com/kestrin/app`)).toEqual(expect.arrayContaining(classes));
  expect(buildFileOf(template("app/build.gradle"), settings, true)).toContain(`"${settings.version}"`);
  expect(stylesOf(template("app/src/main/res/values/styles.xml"))).toContain("postSplashScreenTheme");
  expect(variablesOf(template("variables.gradle"))).toContain("minSdkVersion = 26");
});
