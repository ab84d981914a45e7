import { expect, test } from "vitest";
import { S } from "@/generated/S";
import { loadLocale } from "./locale";

test("texts follow the language and fall back to English", async () => {
  expect(S.suTerms({ terms: (words) => ({ words }), privacy: (words) => ({ words }) })).toEqual([
    "I agree to the ",
    { words: "terms of use" },
    " and the ",
    { words: "privacy notice" },
    ".",
  ]);
  expect([S.cancel, S.updateTo("2.0"), S.digitsCode(1), S.digitsCode(6)]).toEqual([
    "Cancel",
    "Update to 2.0",
    "1-digit code",
    "6-digits code",
  ]);
  await loadLocale("zh_TW");
  expect(S.cancel).toBe("取消");
  expect(S.rstOpsTitle).toBe("Ops assistant");
});
