import { readFileSync } from "node:fs";

/** The app's settings as its build in that mode will see them: from the environment, then from files beside it. */
export const readSettings = async (mode) => {
  // Only there once the packages are installed.
  const { loadEnv } = await import("vite");
  return loadEnv(mode, "app");
};

/** The settings in server.env.example that nobody has set, each with its variable and its purpose. */
export const unsetIn = (settings) =>
  [...readFileSync("server.env.example", "utf8").matchAll(/^# (.+)\n#(\w+)=/gm)]
    .map(([, purpose, name]) => ({ name, purpose }))
    .filter(({ name }) => settings[name] === undefined);

export const listed = (unset) =>
  unset.map(({ name, purpose }) => `    ${name.padEnd(24)} ${purpose}`).join("\n");
