import RecipeIcon from "~icons/material-symbols/list-alt-outline-rounded";
import StartIcon from "~icons/material-symbols/play-arrow-rounded";
import { Ks, KsButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { RecipeApi, recipesKey, type Recipe } from "./RecipeApi";
import { showSteps } from "./StepsSheet";

export const RecipeCard = ({ recipe }: { recipe: Recipe }) => {
  const { backend } = useServices();
  const { id, name = S.rcpRecipe, description, steps } = recipe;
  const start = useAction({
    run: () => RecipeApi.start(backend, id),
    done: S.rcpStarted(name),
    failed: (error) =>
      whyNotDone(error, S.rcpCouldNotStart, { forbidden: S.mtpNeedsPerm, trouble: S.rcpCouldNotStart }),
    reloads: [recipesKey],
    busyUntilReloaded: recipesKey,
  });
  return (
    <ItemCard
      icon={RecipeIcon}
      color={Ks.palette.violet}
      title={name}
      line={description ?? S.rcpStepsPreview(steps.length)}
      onOpen={() => void showSteps(recipe)}
      trailing={
        <KsButton look="tinted" icon={StartIcon} busy={start.isBusy()} onClick={() => void start.run()}>
          {S.worStart}
        </KsButton>
      }
    />
  );
};
