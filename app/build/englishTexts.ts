import type { Plugin } from "vite";
import english from "../src/generated/messages/en.json" with { type: "json" };

const texts: Readonly<Record<string, string>> = english;
const importOfS = /^import \{ S\b[^}]*\} from "@\/generated\/S";/m;

/** The texts that a module names; all of them for one that does more with `S` than to read `S.name`. */
const textsOf = (code: string) => {
  if (/\bS\b(?!\.\w)/.test(code.replace(importOfS, ""))) return "wholeEnglish";
  const names = new Set([...code.matchAll(/\bS\.(\w+)/g)].map(([, name = ""]) => name));
  return JSON.stringify(Object.fromEntries([...names].map((name) => [name, texts[name]])));
};

/**
 * English travels with the code that says it: no screen waits for the thousands of texts that it doesn't show,
 * and none can come without its own.
 */
export const englishTexts = (): Plugin => ({
  name: "english-texts",
  enforce: "pre",
  transform(code) {
    if (!importOfS.test(code)) return undefined;
    const own = textsOf(code);
    const imports = [
      'import { withEnglish } from "@/utils/locale/texts";',
      own === "wholeEnglish" ? 'import { wholeEnglish } from "@/utils/locale/wholeEnglish";' : "",
    ];
    // On the line of the import, so that errors still name the right ones. Unused texts leave with unused code.
    const replacement = `${imports.join("")}const S = /*#__PURE__*/ withEnglish(${own});`;
    return { code: code.replace(importOfS, () => replacement), map: null };
  },
});
