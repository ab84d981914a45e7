/*
 * Answers entity queries by running one search over all added sources: list the entities, then
 * keep those that the account sees and that pass the entity filter and the key filters. Finding
 * pages the result and shapes it into rows; counting takes only its length. Sources are functions
 * that are called again for each search, so a reply reflects what they list at that moment.
 */
import { type Account, bodyOf, type Simulator } from "../../../../area";
import { mapPage, pageOf, type PageQuery } from "../../../../paging";
import { entityId, sees } from "../../../../entities";
import { isRecord, type JsonRecord, listOf, toText } from "../../../../json";
import { entityTest } from "./entityFilters";
import { keyTest } from "./keyFilters";
import { type Key, keyOf, type Queryable, valueOf } from "./queryable";

export type { Queryable } from "./queryable";

/** A row of the reply: the asked-for values under the kind of their key. */
const rowOf = (entity: Queryable, keys: readonly Key[]) => {
  const latest: Record<string, Record<string, { ts: number; value: string }>> = {};
  for (const key of keys) {
    const found = valueOf(entity, key);
    // Keys of one kind share an inner object, made at the first of them. A value that is not there
    // still gets a cell, with time 0.
    (latest[key.type] ??= {})[key.key] = { ts: found?.ts ?? 0, value: toText(found?.value) };
  }
  return { entityId: entityId(entity.entityType, entity.id), latest, timeseries: {}, aggLatest: {} };
};

/** Finds and counts entities of every kind. Each kind comes from the source that was added for it. */
export function entityQueries({ http, caller }: Simulator) {
  const sources: (() => Iterable<Queryable>)[] = [];

  const find = (account: Account, { entityFilter, keyFilters }: JsonRecord) => {
    // Both tests are built before any source is listed, so an unknown filter type or key type is
    // refused even when there are no entities.
    const isWanted = entityTest(entityFilter);
    const meetsAll = keyTest(keyFilters);
    return sources
      .flatMap((list) => [...list()])
      .filter((entity) => sees(account, entity) && isWanted(entity) && meetsAll(entity));
  };

  http.post("/api/entitiesQuery/find", async (request) => {
    const account = caller(request);
    const query = await bodyOf(request);
    const entityFields = listOf(query.entityFields).map(keyOf);
    const keys = [...entityFields, ...listOf(query.latestValues).map(keyOf)];
    const link = isRecord(query.pageLink) ? query.pageLink : {};
    const order = isRecord(link.sortOrder) ? link.sortOrder : undefined;
    const sortKey = order && keyOf(order.key);

    // A sort key is a kind plus a name, which a plain property name cannot carry. A fixed property
    // name therefore stands for it, and the reader below answers that name through valueOf.
    const page = pageOf(
      find(account, query),
      {
        ...(link as PageQuery),
        textSearch: toText(link.textSearch),
        sortProperty: order && "the sort key",
        sortOrder: order && toText(order.direction),
      },
      (entity, property) =>
        property === "the sort key" && sortKey ? valueOf(entity, sortKey)?.value : entity.field(property),
      entityFields.map(({ key }) => key),
    );
    return request.json(mapPage(page, (entity) => rowOf(entity, keys)));
  });

  http.post("/api/entitiesQuery/count", async (request) => {
    const account = caller(request);
    return request.json(find(account, await bodyOf(request)).length);
  });

  return {
    /** Adds another kind of entity. */
    add: (list: () => Iterable<Queryable>) => void sources.push(list),
    // Takes the first match in the order in which sources were added. Access is not checked here,
    // so that is left to the caller.
    entity: (id: string) => {
      for (const list of sources) for (const entity of list()) if (entity.id === id) return entity;
      return undefined;
    },
  };
}
