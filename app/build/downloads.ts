import { readFileSync } from "node:fs";
import type { Plugin, Rolldown } from "vite";

type Graph = Pick<Rolldown.PluginContext, "getModuleInfo">;

const sources = new URL("../src/", import.meta.url).pathname;

const kitIndex = `${sources}config/themes/index.ts`;

/** The kit's index names every piece. A file needs only those that it takes from there. */
const piecesTaken = (graph: Graph, file: string) => {
  const taken = /import \{([^}]*)\} from "@\/config\/themes"/
    .exec(readFileSync(file, "utf8"))?.[1]
    ?.match(/\w+/g);
  const lines = [...readFileSync(kitIndex, "utf8").matchAll(/export ([^;]*) from "\.([^"]*)"/g)];
  const places = lines
    .filter(([, names = ""]) => names.match(/\w+/g)?.some((name) => name !== "type" && taken?.includes(name)))
    .map(([, , place]) => `/config/themes${place}.`);
  return (
    graph.getModuleInfo(kitIndex)?.importedIds.filter((id) => places.some((place) => id.includes(place))) ??
    []
  );
};

/** All that these files need before they can run. */
const neededBy = (graph: Graph, ...files: string[]) => {
  const needed = new Set(files.map((file) => sources + file));
  for (const id of needed)
    for (const next of graph.getModuleInfo(id)?.importedIds ?? [])
      for (const one of next === kitIndex ? piecesTaken(graph, id) : [next]) needed.add(one);
  return needed;
};

/** What most pages are made of. */
const kit = /\/src\/(config\/themes|core\/data|widgets\/(page|form))\/|@tanstack/;

const shared = /\/(first|home|signIn|kit|icons)-/;

/**
 * The engine compiles a function when it is first called, and the page waits meanwhile. Much of the first screens'
 * code is called at once: this line has it compiled on another thread, while the file comes in.
 */
const compileHint = "//# allFunctionsCalledOnLoad\n";
const firstScreens = /^(react|libraries|index|first|home|signIn)$/;

/**
 * Decides which code comes in which file. The first screens come in a few files that hold nothing else, since both
 * each byte and each file cost time there; then the rest of the kit in one; a page brings what only it needs.
 */
export const downloads = (): Plugin => {
  let signIn = new Set<string>();
  let home = new Set<string>();
  const group = (name: string, test: (id: string) => boolean) => ({
    name,
    test,
    includeDependenciesRecursively: name === "kit",
  });
  const atStart = (name: string, test: RegExp) => ({ name, test, tags: ["$initial" as const] });
  const groups = [
    // Three of about one size, which the engine compiles side by side.
    atStart("react", /node_modules\/(react|react-dom|scheduler)\//),
    atStart("libraries", /node_modules/),
    atStart("start", /./),
    group("first", (id) => signIn.has(id) && home.has(id)),
    group("home", (id) => home.has(id)),
    group("signIn", (id) => signIn.has(id) && !id.includes("/core/auth/")),
    group("kit", (id) => kit.test(id)),
    { ...group("icons", (id) => id.includes("~icons/")), minShareCount: 2 },
  ].map((one, place, all) => Object.assign(one, { priority: all.length - place }));

  return {
    name: "downloads",
    apply: "build",
    enforce: "pre",
    config: () => ({
      build: {
        rolldownOptions: { output: { codeSplitting: { groups } } },
        // The first file would list every file of every page. Those that a page needs are asked for when it comes.
        modulePreload: {
          resolveDependencies: (_, files, { hostType }) =>
            hostType === "html" ? files : files.filter((file) => shared.test(file)),
        },
      },
    }),
    buildEnd() {
      signIn = neededBy(this, "core/auth/pages/LoginPage.tsx");
      home = neededBy(this, "modules/shell/NavigationPage.tsx", "modules/home/HomePage.tsx");
    },
    generateBundle: {
      // It only counts as the first line, and others put theirs in front.
      order: "post",
      handler(_, bundle) {
        for (const file of Object.values(bundle))
          if (file.type === "chunk" && firstScreens.test(file.name)) file.code = compileHint + file.code;
      },
    },
  };
};
