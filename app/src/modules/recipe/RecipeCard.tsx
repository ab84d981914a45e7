/*
 * Draws a recipe of the library, with its steps behind a tap and a button to start it. `useStart`
 * gets the recipe with its running batches and returns the command to run and how busy it is.
 */
import RecipeIcon from "~icons/material-symbols/list-alt-outline-rounded";
import StartIcon from "~icons/material-symbols/play-arrow-rounded";
import StopIcon from "~icons/material-symbols/stop-rounded";
import { Ks, KsButton } from "@/config/themes";
import { isUnderWay } from "@/core/data/useWishes";
import { S } from "@/generated/S";
import { ItemCard } from "@/widgets/cards/ItemCard";
import type { Batch, Recipe } from "./RecipeApi";
import { showSteps } from "./StepsSheet";
import { useStart } from "./useStart";

export const RecipeCard = ({ recipe, running }: { recipe: Recipe; running: readonly Batch[] }) => {
  const { name = S.rcpRecipe, description, steps } = recipe;
  // `isBusy()` without an argument decides whether the stop button is there at all,
  // `isBusy("stop")` whether that button looks busy. The start button goes by `state` instead.
  const { run, isBusy, state } = useStart(recipe, running);
  // Without a description, the line tells the number of steps.
  return (
    <ItemCard
      icon={RecipeIcon}
      color={Ks.palette.violet}
      title={name}
      line={description ?? S.rcpStepsPreview(steps.length)}
      onOpen={() => void showSteps(recipe)}
      buttons={
        isBusy() && (
          <KsButton
            look="text"
            icon={StopIcon}
            color={Ks.palette.danger}
            busy={isBusy("stop")}
            onClick={() => void run("stop")}
          >
            {S.rcpAbort}
          </KsButton>
        )
      }
      trailing={
        <KsButton look="tinted" icon={StartIcon} busy={isUnderWay(state)} onClick={() => void run("start")}>
          {S.worStart}
        </KsButton>
      }
    />
  );
};
