import { inTime, pause } from "@kestrin/client";
import { useRef } from "react";
import { ksConfirm } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { settingOff } from "@/utils/services/device/Commands";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { thing } from "@/utils/services/device/thing";
import { whileExpected } from "@/utils/whileExpected";
import { RecipeApi, recipesKey, type Batch, type Recipe } from "./RecipeApi";

/** Starts a recipe, and can stop it again before its batch is listed. `running` are its batches on the page. */
export const useStart = ({ id, name = S.rcpRecipe, actions }: Recipe, running: readonly Batch[]) => {
  const { backend, commands } = useServices();
  /** The last start, with the batches of this recipe that ran before it. */
  const begun = useRef<{ others: readonly string[]; isOver: boolean }>({ others: [], isOver: true });
  const question = { title: S.rcpAgainTitle, message: S.rcpAgainMsg(name), confirmLabel: S.worStart };

  const batches = async () =>
    (await RecipeApi.load(backend)).active.filter(({ recipeId }) => recipeId === id);
  const isMeant = async () => {
    // Somebody else may have started it since the page was loaded.
    const others = await whileExpected(inTime(batches(), 2000).catch(() => running));
    begun.current = { others: others.map((batch) => batch.id), isOver: false };
    return others.length === 0 || ksConfirm(question);
  };

  const start = async () => {
    const own = begun.current;
    const send = () => RecipeApi.start(backend, id);
    await commands.send({ ...settingOff(actions), name, send }).finally(() => (own.isOver = true));
  };

  /** Finds the new batch in the list, because the answer to the start may come long after the batch has begun. */
  const stop = async (): Promise<void> => {
    const { others, isOver } = begun.current;
    const batch = (await batches()).find((one) => !others.includes(one.id));
    if (batch) return RecipeApi.make(backend, batch.id, "aborted");
    if (isOver) return undefined;
    await pause(1000);
    return stop();
  };

  return useAction<"start" | "stop">({
    command: (wish) => ({ to: thing("recipe", id), stops: wish === "stop", name }),
    confirm: async (wish) => wish === "stop" || isMeant(),
    run: (wish) => (wish === "stop" ? stop() : start()),
    idOf: (wish) => wish,
    done: (_, wish) => (wish === "start" ? S.rcpStarted(name) : undefined),
    failed(error, wish) {
      const failure = wish === "start" ? S.rcpCouldNotStart : S.ovrActionFailed;
      return whyNotDone(error, failure, { forbidden: S.mtpNeedsPerm, trouble: failure });
    },
    busyUntilReloaded: recipesKey,
  });
};
