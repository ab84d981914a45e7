/*
 * Shows the running batches above the library of recipes. Both come from one load, so a recipe's
 * card and the batches above it are drawn from the same answer.
 */
import BookIcon from "~icons/material-symbols/menu-book-outline-rounded";
import { KsEmptyState, KsSectionHeader } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import { BatchCard } from "./BatchCard";
import { RecipeApi, recipesKey } from "./RecipeApi";
import { RecipeCard } from "./RecipeCard";

export const RecipePage = () => {
  // `BatchCard` names the same key for its reloads, which ties its commands to this load. Another
  // key here would cut that tie.
  const load = useLoad({
    key: recipesKey,
    load: ({ backend }) => RecipeApi.load(backend),
    // Asks again at intervals only while a batch is running. With two active batches this gives
    // 6000; with none, or before the first answer, it gives undefined.
    every: (held) => (held?.active.length ? 6000 : undefined),
  });

  // A batch is matched to its recipe by `recipeId`. One without that id still has its card at the
  // top but counts for no recipe. The note about an empty library sits inside its section, so
  // running batches stay visible above it.
  return (
    <KsPage
      wide
      title={S.rcpTitle}
      top={<NeedsControl />}
      subtitle={({ recipes, active }) => `${S.rcpCount(recipes.length)} · ${S.rcpRunningN(active.length)}`}
      load={load}
      failedTitle={S.rcpUnreachable}
    >
      {({ recipes, active }) => (
        <>
          {active.length > 0 && (
            <section aria-label={S.rcpRunningNow}>
              <KsSectionHeader title={S.rcpRunningNow} />
              <CardGrid items={active}>{(batch) => <BatchCard batch={batch} />}</CardGrid>
            </section>
          )}
          <section aria-label={S.rcpLibrary}>
            <KsSectionHeader title={S.rcpLibrary} />
            <CardGrid items={recipes}>
              {(recipe) => (
                <RecipeCard
                  recipe={recipe}
                  running={active.filter(({ recipeId }) => recipeId === recipe.id)}
                />
              )}
            </CardGrid>
            {recipes.length === 0 && (
              <KsEmptyState icon={BookIcon} title={S.rcpNone} message={S.rcpNoneBody} />
            )}
          </section>
        </>
      )}
    </KsPage>
  );
};
