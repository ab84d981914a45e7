import { pause } from "@kestrin/client";
import { useRef } from "react";
import { ksConfirm } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { settingOff } from "@/utils/services/device/Commands";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { thing } from "@/utils/services/device/thing";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { RecipeApi, recipesKey, type Recipe } from "./RecipeApi";

/** Starts a recipe, and can stop it again before its batch is listed. */
export const useStart = ({ id, name = S.rcpRecipe, actions }: Recipe) => {
  const { backend, commands } = useServices();
  /** The last start, with the batches of this recipe that ran before it. */
  const begun = useRef<{ others?: readonly string[]; isOver: boolean }>({ isOver: true });
  const batches = async () => {
    const { active } = await RecipeApi.load(backend);
    return active.flatMap((batch) => (batch.recipeId === id ? batch.id : []));
  };

  const start = async (isWished: () => boolean) => {
    const own: typeof begun.current = (begun.current = { isOver: false });
    try {
      own.others = await batches().catch((cause: unknown) => {
        // Wrapped, because the original failure may mean "perhaps carried out", but nothing has been started yet.
        throw new Error("Nobody can tell what runs", { cause });
      });
      const question = { title: S.rcpAgainTitle, message: S.rcpAgainMsg(name), confirmLabel: S.worStart };
      if (own.others.length > 0 && !(await ksConfirm(question))) throw new SaveCalledOff();
      const send = () => RecipeApi.start(backend, id);
      if (isWished()) await commands.send({ ...settingOff(actions), name, send });
    } finally {
      own.isOver = true;
    }
  };

  /** Finds the new batch in the list, because the answer to the start may come long after the batch has begun. */
  const stop = async (): Promise<void> => {
    const { others, isOver } = begun.current;
    const batch = others && (await batches()).find((one) => !others.includes(one));
    if (batch) return RecipeApi.make(backend, batch, "aborted");
    if (isOver) return undefined;
    await pause(1000);
    return stop();
  };

  return useAction<"start" | "stop">({
    command: (wish) => ({ to: thing("recipe", id), stops: wish === "stop", name }),
    run: (wish, _, isWished) => (wish === "stop" ? stop() : start(isWished)),
    idOf: (wish) => wish,
    done: (_, wish) => (wish === "start" ? S.rcpStarted(name) : undefined),
    failed(error, wish) {
      const failure = wish === "start" ? S.rcpCouldNotStart : S.ovrActionFailed;
      return whyNotDone(error, failure, { forbidden: S.mtpNeedsPerm, trouble: failure });
    },
    busyUntilReloaded: recipesKey,
  });
};
