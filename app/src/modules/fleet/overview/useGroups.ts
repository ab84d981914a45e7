import type { OvStorage } from "@kestrin/client";
import { useQueryClient } from "@tanstack/react-query";
import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { promptText } from "@/widgets/form/promptText";

/** The ids of vehicles by the name of their group, in the order in which the groups were first saved. */
export type Groups = ReadonlyMap<string, readonly string[]>;

const storedAs = "kestrin_fleet_groups";
const key = ["fleet", "groups"];
const none: Groups = new Map();

const readGroups = async (storage: OvStorage): Promise<Groups> =>
  new Map(
    Object.entries(read.object(read.json(await storage.getItem(storedAs)))).flatMap(([name, ids]) =>
      Array.isArray(ids) ? [[name, ids.map(String)] as const] : [],
    ),
  );

const without = (groups: Groups, name: string): Groups =>
  new Map([...groups].filter(([one]) => one !== name));

/** The groups that people have saved on this phone. */
export const useGroups = () => {
  const { storage } = useServices();
  const queries = useQueryClient();
  const groups = useLoad({ key, load: () => readGroups(storage) });

  /** Reads first: groups that could not be read must not be written over. */
  const store = async (change: (stored: Groups) => Groups) => {
    const changed = change(await readGroups(storage));
    await storage.setItem(storedAs, JSON.stringify(Object.fromEntries(changed)));
    queries.setQueryData(key, changed);
  };

  const remove = useAction({
    run: (name: string) => store((stored) => without(stored, name)),
    atOnce: (name) => groups.showAtOnce((shown) => without(shown, name)),
    failed: () => S.kpNotKept,
  });

  return {
    groups: groups.data ?? none,
    remove: remove.run,
    /** Asks for the name. A group of that name is replaced and keeps its place. */
    save: async (ids: readonly string[]) => {
      const saved = await promptText({
        title: S.flSaveGroup,
        label: S.flGroupName,
        onSave: (name) => store((stored) => new Map(stored).set(name, ids)),
      });
      if (saved) showSnack(S.flGroupSaved(saved));
    },
  };
};
