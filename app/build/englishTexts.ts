import type { Plugin } from "vite";
import english from "../src/generated/messages/en.json" with { type: "json" };

const texts: Readonly<Record<string, string>> = english;
/** Editors insert relative imports. */
const importOfS = /^import \{ S\b[^}]*\} from "(?:@|\.[^"]*)\/generated\/S";/m;
const family = /\btextFamily\(S, "(\w+)"\)/g;
/** `S` indexed, destructured or passed on. A lone letter in a text or a comment is none of these. */
const otherUse = /\bS\[|[(,=] ?S[,;)]/;

const keysOf = (code: string, file: string) => {
  const all = Object.keys(texts);
  if (otherUse.test(code.replace(importOfS, "").replace(family, ""))) {
    if (/\.test\.tsx?/.test(file)) return all;
    throw new Error(`${file} would need all English texts: say S.name, or use textFamily.`);
  }
  const families = Array.from(code.matchAll(family), ([, start]) => new RegExp(`^${start}[A-Z0-9]`));
  return [
    ...Array.from(code.matchAll(/\bS\.(\w+)/g), ([, name = ""]) => name),
    ...families.flatMap((start) => all.filter((key) => start.test(key))),
  ];
};

/**
 * Puts the English texts into the code that uses them: no screen loads the thousands of texts that it doesn't show, and
 * no code loads without its texts.
 */
export const englishTexts = (): Plugin => ({
  name: "english-texts",
  enforce: "pre",
  transform(code, file) {
    if (!importOfS.test(code)) return undefined;
    const own = JSON.stringify(Object.fromEntries(keysOf(code, file).map((key) => [key, texts[key]])));
    // On the line of the import, so that errors still name the right lines. Unused texts are removed with unused code.
    const replacement = `import { withEnglish } from "@/utils/locale/texts";const S = /*#__PURE__*/ withEnglish(${own});`;
    return { code: code.replace(importOfS, () => replacement), map: null };
  },
});
