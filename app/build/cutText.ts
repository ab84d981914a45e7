import type { CSSOptions } from "vite";

type PostcssPlugins = NonNullable<Exclude<CSSOptions["postcss"], string | undefined>["plugins"]>;

/** A style sheet says where a text is cut, and gets the rest that the engine wants to hear for it. */
export const cutText: PostcssPlugins[number] = {
  postcssPlugin: "cut-text",
  Declaration: {
    /**
     * It is standard, but Chromium only knows it with its prefix, in the old kind of flexible box. In large letters a text
     * takes more lines for the same words, and so is given some.
     */
    "line-clamp"(clamp) {
      clamp.cloneBefore({ prop: "display", value: "-webkit-box" });
      clamp.cloneBefore({ prop: "overflow", value: "hidden" });
      clamp.cloneBefore({ prop: "-webkit-box-orient", value: "vertical" });
      clamp.replaceWith(
        clamp.clone({
          prop: "-webkit-line-clamp",
          value: `calc(${clamp.value} + var(--ks-more-lines, 0))`,
        }),
      );
    },
  },
  /** One line, cut at its end only: Indian letters reach a little below it. Whatever the rule says itself, holds. */
  Rule(rule) {
    if (!rule.some((line) => line.type === "decl" && line.prop === "text-overflow")) return;
    const usual = { "min-width": "0", "overflow-x": "clip", "white-space": "nowrap" };
    for (const [prop, value] of Object.entries(usual))
      if (!rule.some((line) => line.type === "decl" && line.prop === prop)) rule.prepend({ prop, value });
  },
};
