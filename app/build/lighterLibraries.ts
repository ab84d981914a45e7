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
      // Setting a name for the developer tools counts as a use, and would keep unused code in.
      [/^\w+\.displayName = .*;$/gm, ""],
      [/= (?=React\d*\.forwardRef\()/g, "= /* @__PURE__ */ "],
      // Forms that the router sends
      [/^ +fetch: fetch2,$/m, ""],
      [/!isSubmissionNavigation\(opts\)/, "true"],
      [/\bisMutationMethod\((?!method\))[^()]*\)/g, "false"],
      // Pages that a server has rendered
      [/^RenderErrorBoundary\.contextType = .*;$/m, ""],
      [/\bthis\.context\b/g, "false"],
      [/= useIsRSCRouterContext\(\)/g, "= false"],
    ],
  },
  {
    file: /@capacitor\/core\/dist\/index\.js$/,
    holds: "const registerPlugin = ",
    changes: [
      // Lets the bundler drop the plugins that the app doesn't use,
      [/= (?=registerPlugin\()/g, "= /* @__PURE__ */ "],
      // and their implementations for browsers.
      [/, \{\s+web: \(\) => new \w+\(\),\s+\}(?=\);)/g, ""],
    ],
  },
] as const;

/** Removes library code that this app never runs from the first script: 10 kB of 200, compressed. */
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
