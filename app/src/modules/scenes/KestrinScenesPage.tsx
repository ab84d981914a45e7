/*
 * Lists the scenes as a grid of cards, with a button that opens the editor for a new one.
 * `useScenes` supplies both the list, which drives the page's loading, failed and empty states,
 * and the actions.
 */
import ScenesIcon from "~icons/material-symbols/auto-awesome-motion-outline-rounded";
import { KsEmptyState, KsFab } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { CardGrid } from "@/widgets/cards/Cards";
import { PageBody } from "@/widgets/page/KsPage";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import { SceneCard } from "./SceneCard";
import { useScenes } from "./useScenes";

/** The first tab of the smart hub, which brings the header. */
export const KestrinScenesPage = () => {
  // What remains besides `scenes` is spread into the cards, so it has to match their props.
  const { scenes, ...actions } = useScenes();
  return (
    <main>
      <PageBody
        wide
        top={<NeedsControl />}
        load={scenes}
        failedTitle={S.scCantReach}
        empty={<KsEmptyState icon={ScenesIcon} title={S.whNoScenes} message={S.scNoneHint} />}
        fab={<KsFab label={S.scNew} onTap={() => navigateTo("/smart/newScene")} />}
      >
        {(all) => <CardGrid items={all}>{(scene) => <SceneCard scene={scene} {...actions} />}</CardGrid>}
      </PageBody>
    </main>
  );
};
