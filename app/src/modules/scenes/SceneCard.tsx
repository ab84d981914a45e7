import RunIcon from "~icons/material-symbols/play-arrow-rounded";
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import { ItemCard } from "@/widgets/cards/ItemCard";
import type { Scene } from "./Scene";
import { sceneAccent, sceneIcon } from "./sceneLooks";

interface Props {
  scene: Scene;
  isRunning: boolean;
  /** Only to be looked at. */
  isLocked: boolean;
  onOpen: () => void;
  onRun: () => void;
  onDelete: () => void;
}

export const SceneCard = ({ scene, isRunning, isLocked, onOpen, onRun, onDelete }: Props) => (
  <ItemCard
    icon={sceneIcon(scene.icon)}
    color={sceneAccent(scene.color)}
    title={scene.name}
    line={S.auActions(scene.steps.length)}
    onTap={isLocked ? undefined : onOpen}
    onDelete={isLocked ? undefined : onDelete}
    trailing={
      !isLocked && (
        <KsButton look="tinted" icon={RunIcon} busy={isRunning} onClick={onRun}>
          {S.auRun}
        </KsButton>
      )
    }
  />
);
