import { readFileSync } from "node:fs";
import type { Plugin, Rolldown } from "vite";

type Graph = Pick<Rolldown.PluginContext, "getModuleInfo">;

const sources = new URL("../src/", import.meta.url).pathname;

const kitIndex = `${sources}config/themes/index.ts`;

/** The kit's index exports every component. A file needs only those that it imports. */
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

/** Everything that these files import, directly or through others. */
const neededBy = (graph: Graph, ...files: string[]) => {
  const needed = new Set(files.map((file) => sources + file));
  for (const id of needed)
    for (const next of graph.getModuleInfo(id)?.importedIds ?? [])
      for (const one of next === kitIndex ? piecesTaken(graph, id) : [next]) needed.add(one);
  return needed;
};

/** What most pages are made of. */
const kit = /\/src\/(config\/themes|core\/data|widgets\/(page|form))\/|@tanstack/;

/** Small pieces that many features use, and what the pages of one large feature share. */
const common =
  /\/src\/(utils|platform|widgets|core(?!\/auth))\/|\/modules\/device\/(lan\/)?[^/]+$|\/(virtua|zustand)\//;
const features = ["app_view", "device_config", "fleet", "company", "automation", "panels", "alarm"];

const shared = /\/(first|home|signIn|login|kit|icons|common)-/;

/**
 * Finds the files of a folder that import nothing outside it but what is loaded anyway, so that none pulls in a
 * library.
 */
const closedIn = (graph: Graph, isThere: (id: string) => boolean, isIn: (id: string) => boolean) => {
  const known = new Map<string, boolean>();
  const isClosed = (id: string): boolean => {
    if (!known.has(id)) {
      known.set(id, isIn(id));
      const needs = graph.getModuleInfo(id)?.importedIds ?? [];
      if (isIn(id))
        known.set(
          id,
          needs.every((next) => isThere(next) || isClosed(next)),
        );
    }
    return known.get(id)!;
  };
  return isClosed;
};

const firstScreens = /\/(react|libraries|index|first|home|signIn|login)-/;

/**
 * The engine compiles a function when it is first called, and the page waits meanwhile. Most functions of the first
 * screens and of all pages are called at once: with this line another thread compiles them while the file loads.
 */
const compileHint = "//# allFunctionsCalledOnLoad\n";
const calledAtOnce = /\/(react|libraries|index|first|home|signIn|login|kit|common)-/;

/**
 * A file that imports itself through others. Which of them runs first, while the others are still empty, would depend
 * on the page.
 */
const fileInLoop = (bundle: Rolldown.OutputBundle) => {
  const needs = (name: string) => (bundle[name]?.type === "chunk" ? bundle[name].imports : []);
  return Object.keys(bundle).find((name) => {
    const all = new Set(needs(name));
    for (const one of all) for (const next of needs(one)) all.add(next);
    return all.has(name);
  });
};

/**
 * Decides which code goes into which file. The first screens load a few files that hold nothing else, because each byte
 * and each file costs time there. Later on, a file costs as much as some ten kilobytes: what several pages need is in a
 * few more files, and a page loads what only it needs.
 */
export const downloads = (): Plugin => {
  let signIn = new Set<string>();
  let home = new Set<string>();
  const closed = new Map<string, (id: string) => boolean>();
  const group = (name: string, test: (id: string) => boolean) => ({
    name,
    test,
    includeDependenciesRecursively: name === "kit",
  });
  const atStart = (name: string, test: RegExp) => ({ name, test, tags: ["$initial" as const] });
  const groups = [
    // Three files of about the same size, which the engine compiles in parallel.
    atStart("react", /node_modules\/(react|react-dom|scheduler)\//),
    atStart("libraries", /node_modules/),
    atStart("start", /./),
    group("first", (id) => signIn.has(id) && home.has(id)),
    group("home", (id) => home.has(id)),
    group("signIn", (id) => signIn.has(id) && !id.includes("/core/auth/")),
    group("login", (id) => signIn.has(id)),
    group("kit", (id) => kit.test(id)),
    { ...group("icons", (id) => id.includes("~icons/")), minShareCount: 2 },
    ...["common", ...features].map((name) => ({
      ...group(name, (id) => closed.get(name)!(id)),
      minShareCount: 2,
    })),
  ].map((one, place, all) => Object.assign(one, { priority: all.length - place }));

  return {
    name: "downloads",
    apply: "build",
    enforce: "pre",
    config: () => ({
      build: {
        rolldownOptions: { output: { codeSplitting: { groups } } },
        // A page requests all its files at once. In the first screens' files those lists would cost more than they
        // save.
        modulePreload: {
          // Every engine that the app runs in supports it.
          polyfill: false,
          resolveDependencies: (_, files, { hostType, hostId }) =>
            hostType === "js" && firstScreens.test(hostId)
              ? files.filter((file) => shared.test(file))
              : files,
        },
      },
    }),
    buildEnd() {
      signIn = neededBy(this, "core/auth/pages/LoginPage.tsx");
      home = neededBy(this, "modules/shell/NavigationPage.tsx", "modules/home/HomePage.tsx");
      const start = neededBy(this, "main.tsx");
      const isThere = (id: string) => start.has(id) || home.has(id) || kit.test(id) || id.includes("~icons/");
      const isCommon = closedIn(this, isThere, (id) => common.test(id));
      closed.set("common", isCommon);
      for (const name of features)
        closed.set(
          name,
          closedIn(
            this,
            (id) => isThere(id) || isCommon(id),
            (id) => id.includes(`/modules/${name}/`),
          ),
        );
    },
    generateBundle: {
      // The hint only counts in the first line, and other plugins put theirs in front.
      order: "post",
      handler(_, bundle) {
        const inLoop = fileInLoop(bundle);
        if (inLoop) throw new Error(`${inLoop} and another file need each other`);
        for (const file of Object.values(bundle))
          if (file.type === "chunk" && calledAtOnce.test(file.fileName)) file.code = compileHint + file.code;
      },
    },
  };
};
