import type { OvStorage } from "@kestrin/client";
import * as read from "@/utils/read";

/** The ids of vehicles by the name of their group, in the order in which the groups were first saved. */
export type Groups = ReadonlyMap<string, readonly string[]>;

const storedAs = "kestrin_fleet_groups";

/** Takes the order from the JSON text, because an object puts a name like "2024" before all others. */
export async function readGroups(storage: Pick<OvStorage, "getItem">): Promise<Groups> {
  const text = (await storage.getItem(storedAs)) ?? "";
  const placeOf = (name: string) => text.indexOf(`${JSON.stringify(name)}:`);
  return new Map(
    Object.entries(read.object(read.json(text)))
      .toSorted(([one], [other]) => placeOf(one) - placeOf(other))
      .flatMap(([name, ids]) => (Array.isArray(ids) ? [[name, ids.map(String)] as const] : [])),
  );
}

export function writeGroups(storage: Pick<OvStorage, "setItem">, groups: Groups) {
  const members = [...groups].map(([name, ids]) => `${JSON.stringify(name)}:${JSON.stringify(ids)}`);
  return storage.setItem(storedAs, `{${members.join(",")}}`);
}
