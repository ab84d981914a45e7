import unpluginIcons from "unplugin-icons/vite";

const onePath =
  /^<svg[^>]* viewBox="0 0 24 24"[^>]*><path fill="currentColor"(?: fill-rule="(\w+)")? d="([^"]+)"[^>]*\/><\/svg>$/;

/** These icons have a direction, and are mirrored in languages that run from right to left. */
const turns = /^(chevron|arrow|subdirectory-arrow)-(left|right|back|forward)|^(send|undo|redo|menu-open)-/;

/**
 * Makes `~icons/…` a component. All but its path is the same for each, and is loaded once: the first screens have
 * sixty.
 */
export const icons = () =>
  unpluginIcons({
    scale: 1,
    compiler: {
      extension: "js",
      compiler(svg, _, name) {
        const [, rule, path] = onePath.exec(svg) ?? [];
        if (path === undefined) throw new Error(`The icon ${name} is more than one path`);
        const look = { fillRule: rule, "data-turns": turns.test(name) || undefined };
        const drawn = `${JSON.stringify(path)}, ${JSON.stringify(look)}`;
        return `import { iconOf } from "@/config/themes/iconOf"; export default /* @__PURE__ */ iconOf(${drawn});`;
      },
    },
  });
