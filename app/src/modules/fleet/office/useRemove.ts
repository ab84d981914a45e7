import type { QueryKey } from "@tanstack/react-query";
import { ksConfirmLoss } from "@/config/themes";
import type { ChangeableLoad } from "@/core/data/Load";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { path } from "@/utils/requests";

interface Options<Item> {
  /** The name in the question that comes first. Without it there is no question. */
  readonly nameOf?: (item: Item) => string;
  readonly reloads?: readonly QueryKey[];
}

/** Removes an entry from its list at once, and restores it if the backend doesn't delete it. */
export const useRemove = <Item extends { readonly id: string }>(
  name: "geofences" | "routes" | "drivers" | "reminders",
  list: ChangeableLoad<Item[]>,
  { nameOf, reloads = [] }: Options<Item> = {},
) => {
  const { run } = useAction({
    run: ({ id }: Item, { backend }) => backend.delete(path`/api/fleet/${name}/${id}`),
    confirm: async (item) => !nameOf || ksConfirmLoss(S.drRemove(nameOf(item)), "", S.wtRemove),
    atOnce: ({ id }) => list.showAtOnce((items) => items.filter((other) => other.id !== id)),
    failed: S.notRemovedTryAgain,
    reloads,
  });
  return (item: Item) => void run(item);
};
