/*
 * Runs the plugin's transform directly on a one-line view and checks that the key it uses arrives
 * with its text, for the alias and for relative imports.
 */
import { expect, test } from "vitest";
import { englishTexts } from "./englishTexts";

test.each(["@/generated/S", "../../generated/S", "./generated/S"])(
  "a view gets its English texts, also when S is imported from %s",
  (path) => {
    const { transform } = englishTexts() as unknown as {
      transform: (code: string, file: string) => { code: string } | undefined;
    };
    const view = `import { S } from "${path}";\nexport const text = () => S.cancel;`;
    expect(transform(view, "View.tsx")?.code).toContain('{"cancel":"Cancel"}');
  },
);
