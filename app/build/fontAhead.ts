import type { Plugin } from "vite";

/** Loads the font of the first screen together with its styles. Otherwise its text would change in look and width. */
export const fontAhead = (): Plugin => ({
  name: "font-ahead",
  apply: "build",
  transformIndexHtml: {
    order: "post",
    handler(_, { bundle = {} }) {
      const font = Object.keys(bundle).find((file) => /roboto-latin-wght-normal.*\.woff2$/.test(file));
      if (!font) throw new Error("The font of the first screen isn't among the built files");
      const attrs = { rel: "preload", href: `/${font}`, as: "font", type: "font/woff2", crossorigin: true };
      return [{ tag: "link", attrs, injectTo: "head-prepend" }];
    },
  },
});
