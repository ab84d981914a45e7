import { useQueryClient } from "@tanstack/react-query";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { useSiteStorage } from "@/core/site/useSiteStorage";
import { S } from "@/generated/S";
import { promptText } from "@/widgets/form/promptText";
import { readGroups, writeGroups, type Groups } from "./groups";

const key = ["fleet", "groups"];
const none: Groups = new Map();

const without = (groups: Groups, name: string): Groups =>
  new Map([...groups].filter(([one]) => one !== name));

export const useGroups = () => {
  const storage = useSiteStorage();
  const queries = useQueryClient();
  const groups = useLoad({ key, load: () => readGroups(storage) });

  /** Reads first, so that groups that can't be read are never overwritten. */
  const store = async (change: (stored: Groups) => Groups) => {
    const changed = change(await readGroups(storage));
    await writeGroups(storage, changed);
    queries.setQueryData(key, changed);
  };

  const remove = useAction({
    run: (name: string) => store((stored) => without(stored, name)),
    idOf: (name) => name,
    atOnce: (name) => groups.showAtOnce((shown) => without(shown, name)),
    failed: () => S.kpNotKept,
  });

  return {
    groups: groups.data ?? none,
    remove: remove.run,
    /** Asks for the name. A group of that name is replaced and keeps its place. */
    save: (ids: readonly string[]) =>
      promptText({
        title: S.flSaveGroup,
        label: S.flGroupName,
        // An empty name saves nothing, without a message.
        allowEmpty: true,
        onSave: (name) => name && store((stored) => new Map(stored).set(name, ids)),
        done: (_, { name }) => name.trim() && S.flGroupSaved(name.trim()),
      }),
  };
};
