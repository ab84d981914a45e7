import unpluginIcons from "unplugin-icons/vite";

const onePath =
  /^<svg[^>]* viewBox="0 0 24 24"[^>]*><path fill="currentColor"(?: fill-rule="(\w+)")? d="([^"]+)"[^>]*\/><\/svg>$/;

/** Makes `~icons/…` a component. All but its path is the same for each, and comes once: the first screens have sixty. */
export const icons = () =>
  unpluginIcons({
    scale: 1,
    compiler: {
      extension: "js",
      compiler(svg, _, name) {
        const [, rule, path] = onePath.exec(svg) ?? [];
        if (path === undefined) throw new Error(`The icon ${name} is more than one path`);
        const drawn = JSON.stringify(rule ? [path, rule] : [path]).slice(1, -1);
        return `import { iconOf } from "@/config/themes/iconOf"; export default /* @__PURE__ */ iconOf(${drawn});`;
      },
    },
  });
