// npm run android: builds the app and makes app/android anew. Nothing in that folder is written by hand.
import { execFileSync } from "node:child_process";
import { cpSync, existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { build, createServer, loadEnv } from "vite";
import { untranslated } from "../messages";
import {
  buildFileOf,
  capacitorConfig,
  javaOf,
  manifestOf,
  simulatorSettings,
  stylesOf,
  variableOf,
  variablesOf,
  type Settings,
} from "./project";

const root = `${import.meta.dirname}/../..`;
const project = `${root}/android`;
const main = `${project}/app/src/main`;

/**
 * Ends the process at once. It is called only before the old project is removed, so a refusal
 * leaves app/android as it was.
 */
const refuse = (why: string) => {
  console.error(why);
  process.exit(1);
};

/** The settings as the production build sees them. */
const readSettings = async () => {
  const server = { middlewareMode: true, ws: false } as const;
  // This server listens on no port. It is there to load a TypeScript module with the environment
  // of production mode, without the app's Vite configuration, and is closed even if loading fails.
  const vite = await createServer({
    root,
    mode: "production",
    configFile: false,
    server,
    optimizeDeps: { noDiscovery: true },
  });
  const { settings } = await vite.ssrLoadModule("/src/config/settings.ts").finally(() => vite.close());
  return settings as Settings;
};

/**
 * Overwrites a file with a version made from its own text. The project has just been created anew,
 * so each change meets the untouched template and is never applied twice.
 */
const change = (file: string, textOf: (template: string) => string) =>
  writeFileSync(file, textOf(readFileSync(file, "utf8")));

const settings = await readSettings();
const leftOver = simulatorSettings(settings, loadEnv("production", root)["VITE_SIMULATOR_URL"]);
if (leftOver.length > 0)
  refuse(
    `These settings lead to this machine, or are the simulator's:\n  ${leftOver.map(variableOf).join("\n  ")}`,
  );
const left = untranslated();
if (left.length > 0) refuse(`These texts are not translated yet:\n  ${left.join("\n  ")}`);
// `parseInt` stops at the first dot: "22.3.0" gives 22.
if (Number.parseInt(process.versions.node) < 22) refuse("Making the Android project needs Node 22.");

/**
 * Whether this file exists decides about push messages as a whole: the plugin, Messages.java, the
 * manifest and the Gradle file all follow `hasPushKeys`, and have to agree.
 */
const pushKeys = `${root}/google-services.json`;
const hasPushKeys = existsSync(pushKeys);
const { dependencies } = JSON.parse(readFileSync(`${root}/package.json`, "utf8")) as { dependencies: object };
// Without its keys the plugin for push messages ends the app as soon as it is asked for anything.
const plugins = Object.keys(dependencies).filter(
  (name) => hasPushKeys || name !== "@capacitor/push-notifications",
);

// Set for the build, and inherited by the `cap` command below.
process.env["NODE_ENV"] = "production";
await build({ root, logLevel: "warn" });
// `cap add` refuses to run while the folder exists. It also needs the web build and the
// configuration written next, so this order matters.
rmSync(project, { recursive: true, force: true });
writeFileSync(
  `${root}/capacitor.config.json`,
  JSON.stringify(capacitorConfig(settings, plugins), undefined, 2),
);
// With `--no-install`, npx uses the installed Capacitor or fails, but downloads none. A failing
// command throws and stops the script here.
execFileSync("npx", ["--no-install", "cap", "add", "android"], { cwd: root, stdio: "inherit" });

// Removes the template's own icons and splash screens.
for (const folder of readdirSync(`${main}/res`))
  if (/^(drawable|mipmap)/.test(folder)) rmSync(`${main}/res/${folder}`, { recursive: true });
// Copied only after the template's folders are gone, or its icons would remain beside these.
cpSync(`${import.meta.dirname}/res`, `${main}/res`, { recursive: true });

const java = `${import.meta.dirname}/java/com/kestrin/app`;
// The target folder follows the package name: com.example.app becomes com/example/app.
// `writeFileSync` creates no folders, so `cap add` must have made it already.
for (const file of readdirSync(java))
  if (hasPushKeys || file !== "Messages.java")
    writeFileSync(
      `${main}/java/${settings.packageName.replaceAll(".", "/")}/${file}`,
      javaOf(readFileSync(`${java}/${file}`, "utf8"), settings),
    );

change(`${main}/AndroidManifest.xml`, (template) => manifestOf(template, settings, hasPushKeys));
change(`${main}/res/values/styles.xml`, stylesOf);
change(`${project}/app/build.gradle`, (template) => buildFileOf(template, settings, hasPushKeys));
change(`${project}/variables.gradle`, variablesOf);

if (hasPushKeys) cpSync(pushKeys, `${project}/app/google-services.json`);
else console.warn("Without app/google-services.json the package gets no push messages.");
console.log(
  "The project is in app/android: open it in Android Studio, or run ./gradlew assembleRelease there.",
);
