import type { Plugin } from "vite";

const libraries = [
  {
    // The package offers only its build for developers.
    file: /react-router\/dist\/development\/chunk-[^/]*\.mjs$/,
    holds: "var ENABLE_DEV_WARNINGS = true;",
    changes: [
      [/^var ENABLE_DEV_WARNINGS = true;/m, "var ENABLE_DEV_WARNINGS = false;"],
      // Its only effect is a line in the console.
      [/^(?=function warning\()/m, "/* @__NO_SIDE_EFFECTS__ */ "],
      [/\binit\.instrumentations\b/g, "undefined"],
      // To be named for the developer's tools counts as being used.
      [/^\w+\.displayName = .*;$/gm, ""],
      [/= (?=React\d*\.forwardRef\()/g, "= /* @__PURE__ */ "],
    ],
  },
  {
    file: /@capacitor\/core\/dist\/index\.js$/,
    holds: "const registerPlugin = ",
    changes: [
      // Nobody asks for each of its plugins,
      [/= (?=registerPlugin\()/g, "= /* @__PURE__ */ "],
      // nor for any in a browser.
      [/, \{\s+web: \(\) => new \w+\(\),\s+\}(?=\);)/g, ""],
    ],
  },
] as const;

/** Takes out of the first script what libraries bring along and this app never runs: 7 kB of 200, compressed. */
export const lighterLibraries = (): Plugin[] =>
  libraries.map(({ file, holds, changes }) => ({
    name: "lighter-libraries",
    apply: "build",
    enforce: "pre",
    transform: {
      filter: { id: file, code: holds },
      handler: (code) => ({
        code: changes.reduce((text, [pattern, lighter]) => {
          if (text.search(pattern) < 0) throw new Error(`${file} has no ${pattern} any more`);
          return text.replace(pattern, lighter);
        }, code),
        map: null,
      }),
    },
  }));
