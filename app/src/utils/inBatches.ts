import { pause } from "@kestrin/client";
/** Milliseconds. Shorter than a row needs to scroll into view from where it is drawn. */
const gatherFor = 80;

/** Rows and tiles that ask for their own data within a moment share one request. Null for what the answer lacks. */
export const inBatches = <Needs extends { readonly client: object }, Answer>(
  ask: (needs: Needs, ids: readonly string[]) => Promise<ReadonlyMap<string, Answer>>,
) => {
  const gathering = new WeakMap<object, { ids: Set<string>; found: Promise<ReadonlyMap<string, Answer>> }>();
  return async (needs: Needs, id: string): Promise<Answer | null> => {
    let batch = gathering.get(needs.client);
    if (!batch) {
      const ids = new Set<string>();
      const found = pause(gatherFor).then(() => {
        gathering.delete(needs.client);
        return ask(needs, [...ids]);
      });
      gathering.set(needs.client, (batch = { ids, found }));
    }
    batch.ids.add(id);
    return (await batch.found).get(id) ?? null;
  };
};
