import RecipeIcon from "~icons/material-symbols/list-alt-outline-rounded";
import StartIcon from "~icons/material-symbols/play-arrow-rounded";
import StopIcon from "~icons/material-symbols/stop-rounded";
import { Ks, KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import { ItemCard } from "@/widgets/cards/ItemCard";
import type { Recipe } from "./RecipeApi";
import { showSteps } from "./StepsSheet";
import { useStart } from "./useStart";

export const RecipeCard = ({ recipe }: { recipe: Recipe }) => {
  const { name = S.rcpRecipe, description, steps } = recipe;
  const { start, stop } = useStart(recipe);
  return (
    <ItemCard
      icon={RecipeIcon}
      color={Ks.palette.violet}
      title={name}
      line={description ?? S.rcpStepsPreview(steps.length)}
      onOpen={() => void showSteps(recipe)}
      buttons={
        (start.isBusy() || stop.isBusy()) && (
          <KsButton
            look="text"
            icon={StopIcon}
            color={Ks.palette.danger}
            busy={stop.isBusy()}
            onClick={() => void stop.run()}
          >
            {S.rcpAbort}
          </KsButton>
        )
      }
      trailing={
        <KsButton look="tinted" icon={StartIcon} busy={start.isBusy()} onClick={() => void start.run()}>
          {S.worStart}
        </KsButton>
      }
    />
  );
};
