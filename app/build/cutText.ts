import type { CSSOptions } from "vite";

type PostcssPlugins = NonNullable<Exclude<CSSOptions["postcss"], string | undefined>["plugins"]>;

/** A style sheet only says that a text is cut. This adds the other declarations that the engine needs for it. */
export const cutText: PostcssPlugins[number] = {
  postcssPlugin: "cut-text",
  Declaration: {
    /**
     * Chromium supports it only with a prefix, in the old kind of flexible box. In large letters the same words need
     * more lines, and get some.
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
  /**
   * A single line, clipped at its end only: Indian letters reach a little below it. Declarations of the rule itself
   * take precedence.
   */
  Rule(rule) {
    const find = (prop: string) => rule.nodes.find((line) => line.type === "decl" && line.prop === prop);
    const cut = find("text-overflow");
    const usual = { "min-width": "0", "overflow-x": "clip", "white-space": "nowrap" };
    // A clone belongs to the same file, from where Vite resolves the addresses in it.
    for (const [prop, value] of Object.entries(usual))
      if (cut && !find(prop)) rule.prepend(cut.clone({ prop, value }));
  },
};
