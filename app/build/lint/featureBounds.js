// Lint rule: a feature may import from another one only what is marked `@public` there, and nothing else is marked.
// Each name has its own mark, because an index file would cause import cycles and larger downloads.
import { existsSync, readdirSync, readFileSync } from "node:fs";
import { dirname, resolve } from "node:path";

const featureOf = (file) => /\/src\/modules\/([^/]+)\//.exec(file)?.[1];

const fileOf = (source, from) => {
  if (!/^(\.|@\/)/.test(source)) return undefined;
  const sources = from.slice(0, from.lastIndexOf("/src/modules/")) + "/src";
  const place = source.startsWith("@/") ? sources + source.slice(1) : resolve(dirname(from), source);
  return [`${place}.ts`, `${place}.tsx`, `${place}/index.ts`].find(existsSync) ?? place;
};

const marked = /@public\b(?:(?!\*\/).)*\*\/\s*export (?:async )?\w+ (\w+)/gs;
const publicNames = (file) =>
  existsSync(file) ? Array.from(readFileSync(file, "utf8").matchAll(marked), ([, name]) => name) : [];

/** The sources of all files that import from another feature, by the path of what they import. */
let users;
const usersOf = (file) => {
  const [, sources, place] = /^(.*\/src)\/(modules\/.*)\.tsx?$/.exec(file);
  if (!users) {
    users = new Map();
    for (const entry of readdirSync(sources, { recursive: true, withFileTypes: true })) {
      if (!/\.tsx?$/.test(entry.name)) continue;
      const text = readFileSync(resolve(entry.parentPath, entry.name), "utf8");
      for (const [, used] of text.matchAll(/"@\/(modules\/[^"]+)"/g))
        users.set(used, [...(users.get(used) ?? []), text]);
    }
  }
  return users.get(place) ?? [];
};
const isUsed = (name, file) => usersOf(file).some((text) => new RegExp(`\\b${name}\\b`).test(text));

export const featureBounds = {
  create(context) {
    /** Without `names` the whole file is imported, and must have something public. */
    const check = (node, names) => {
      const file = typeof node.source?.value === "string" && fileOf(node.source.value, context.filename);
      const feature = file && featureOf(file);
      if (!feature || feature === featureOf(context.filename)) return;
      const shown = publicNames(file);
      const hidden =
        names?.filter((name) => !shown.includes(name)) ?? (shown.length > 0 ? [] : ["This file"]);
      for (const name of hidden)
        context.report({ node, message: `${name} is ${feature}'s own: it isn't marked @public there.` });
    };
    return {
      Program(node) {
        for (const name of publicNames(context.filename))
          if (!isUsed(name, context.filename))
            context.report({ node, message: `${name} is marked @public, and no other feature uses it.` });
      },
      ImportDeclaration: (node) =>
        check(
          node,
          node.specifiers.map(({ imported, local }) => (imported ?? local).name),
        ),
      ExportNamedDeclaration: (node) =>
        check(
          node,
          node.specifiers.map(({ local }) => local.name),
        ),
      ExportAllDeclaration: (node) => check(node, ["*"]),
      ImportExpression: (node) => check(node),
    };
  },
};
