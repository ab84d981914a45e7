import { useRef } from "react";
import { ksConfirm } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { RecipeApi, recipesKey, type Recipe } from "./RecipeApi";

/** Starts a recipe, and stops it again before anybody has told of the batch. */
export const useStart = ({ id, name = S.rcpRecipe }: Recipe) => {
  const { backend } = useServices();
  const begun = useRef<{ readonly others: readonly string[]; isAnswered?: boolean }>(undefined);
  const common = { reloads: [recipesKey], busyUntilReloaded: recipesKey };
  const command = (stops: boolean) => () => ({ to: `recipe ${id}`, stops, name });
  const batches = async () => {
    const { active } = await RecipeApi.load(backend);
    return active.flatMap((batch) => (batch.recipeId === id ? batch.id : []));
  };

  const start = useAction({
    ...common,
    command: command(false),
    async run(_, isWished) {
      const others = await batches().catch((cause: unknown) => {
        // Not the failure itself: nothing has been started that may run all the same.
        throw new Error("Nobody can tell what runs", { cause });
      });
      const question = { title: S.rcpAgainTitle, message: S.rcpAgainMsg(name), confirmLabel: S.worStart };
      if (others.length > 0 && !(await ksConfirm(question))) throw new SaveCalledOff();
      if (!isWished()) return;
      const own: typeof begun.current = (begun.current = { others });
      await RecipeApi.start(backend, id).finally(() => (own.isAnswered = true));
    },
    done: S.rcpStarted(name),
    failed: (error) =>
      whyNotDone(error, S.rcpCouldNotStart, { forbidden: S.mtpNeedsPerm, trouble: S.rcpCouldNotStart }),
  });

  const stop = useAction({
    ...common,
    command: command(true),
    async run() {
      // The list names the batch once it runs, which may be long before its start is answered.
      for (let isLast = !begun.current; !isLast;) {
        const { others, isAnswered = false } = begun.current!;
        isLast = isAnswered;
        const batch = (await batches()).find((one) => !others.includes(one));
        if (batch) return RecipeApi.make(backend, batch, "aborted");
        if (!isLast) await new Promise((resolve) => setTimeout(resolve, 1000));
      }
    },
    failed: () => S.ovrActionFailed,
  });
  return { start, stop };
};
