import type { Page } from "@playwright/test";

/**
 * Finds texts that contain one of these words in any object, list, map or set of the page, after garbage collection. A
 * word on its own doesn't count. Each comes with the keys of its holder, to help find that.
 */
export const findInMemory = async (page: Page, words: readonly string[]): Promise<string[]> => {
  const engine = await page.context().newCDPSession(page);
  const { result: base } = await engine.send("Runtime.evaluate", { expression: "Object.prototype" });
  const { objects } = await engine.send("Runtime.queryObjects", { prototypeObjectId: base.objectId! });
  const { result, exceptionDetails } = await engine.send("Runtime.callFunctionOn", {
    objectId: objects.objectId!,
    functionDeclaration: String(search),
    arguments: [{ value: words }],
    returnByValue: true,
  });
  await engine.detach();
  if (exceptionDetails) throw new Error(exceptionDetails.exception?.description);
  return result.value as string[];
};

/** Runs in the page, on all of its objects. */
function search(this: object[], words: string[]) {
  const found = new Set<string>();
  for (const holder of this) {
    if (typeof holder === "function" || ArrayBuffer.isView(holder)) continue;
    const keys = Object.keys(holder);
    const isCollection = holder.constructor === Map || holder.constructor === Set;
    const held: unknown[] =
      isCollection && !Object.hasOwn(holder, "constructor")
        ? [...(holder as Map<unknown, unknown>).entries()].flat()
        : // Doesn't read the properties, because a getter may do anything.
          keys.flatMap((key) => [key, Object.getOwnPropertyDescriptor(holder, key)?.value]);
    for (const text of held)
      if (typeof text === "string" && words.some((word) => text !== word && text.includes(word)))
        found.add(`${text.slice(0, 100)} in {${keys.slice(0, 8).join(", ")}}`);
  }
  return [...found];
}
