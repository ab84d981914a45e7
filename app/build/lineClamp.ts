import type { CSSOptions } from "vite";

type PostcssPlugins = NonNullable<Exclude<CSSOptions["postcss"], string | undefined>["plugins"]>;

/**
 * `line-clamp` is standard, but Chromium only knows it with its prefix, in the old kind of flexible box. In large
 * letters a text takes more lines for the same words, and so is given some.
 */
export const lineClamp: PostcssPlugins[number] = {
  postcssPlugin: "line-clamp",
  Declaration: {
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
};
