import { whileBusy } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { whyActionFailed } from "./companyWhy";

export type Change = ReturnType<typeof useChange>;

interface Wish {
  readonly id: string;
  readonly change: () => Promise<unknown>;
  readonly done?: string | undefined;
  readonly confirm?: (() => Promise<boolean>) | undefined;
}

/**
 * For changes that start from a sheet, which closes at once: a spinner shows that they are under way. `id` names what
 * changes, so that the same change to another item isn't dropped as a double tap.
 */
export const useChange = (...reloads: readonly (readonly string[])[]) => {
  const { run } = useAction({
    confirm: async ({ confirm }: Wish) => !confirm || confirm(),
    run: ({ change }) => whileBusy(change),
    done: (_, { done }) => done,
    failed: whyActionFailed,
    reloads,
  });
  return (id: string, change: Wish["change"], done?: string, confirm?: Wish["confirm"]) =>
    run({ id, change, done, confirm });
};
