/*
 * Shows one scene as a card: a tap opens it in the editor, and the button runs it. Running and
 * deleting are handed in, and the busy state is looked up by scene id, so one card's run doesn't
 * mark the others.
 */
import RunIcon from "~icons/material-symbols/play-arrow-rounded";
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { ItemCard } from "@/widgets/cards/ItemCard";
import type { Scene } from "./Scene";
import { sceneAccent, sceneIcon } from "./sceneLooks";
import type { Scenes } from "./useScenes";

interface Props extends Omit<Scenes, "scenes"> {
  scene: Scene;
}

/**
 * The line counts all steps, including waits and notifications.
 */
export const SceneCard = ({ scene, run, remove }: Props) => (
  <ItemCard
    icon={sceneIcon(scene.icon)}
    color={sceneAccent(scene.color)}
    title={scene.name}
    line={S.auActions(scene.steps.length)}
    onTap={() => navigateTo(pathTo("/smart/scene/:id", { id: scene.id }))}
    onDelete={() => void remove.run(scene)}
    trailing={
      <KsButton look="tinted" icon={RunIcon} busy={run.isBusy(scene.id)} onClick={() => void run.run(scene)}>
        {S.auRun}
      </KsButton>
    }
  />
);
