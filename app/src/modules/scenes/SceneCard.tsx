import { useId } from "react";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import RunIcon from "~icons/material-symbols/play-arrow-rounded";
import { KsButton, KsCard, KsIconButton, KsIconChip } from "@/config/themes";
import { S } from "@/generated/S";
import type { Scene } from "./Scene";
import styles from "./SceneCard.module.css";
import { sceneAccent, sceneIcon } from "./sceneLooks";

interface Props {
  scene: Scene;
  isRunning: boolean;
  onOpen: () => void;
  onRun: () => void;
  onDelete: () => void;
}

export const SceneCard = ({ scene, isRunning, onOpen, onRun, onDelete }: Props) => {
  const name = useId();
  return (
    <article aria-labelledby={name}>
      <KsCard padding={14} onTap={onOpen} label={scene.name} withControls>
        <div className={styles.row}>
          <KsIconChip icon={sceneIcon(scene.icon)} color={sceneAccent(scene.color)} size={46} />
          <div className={styles.texts}>
            <bdi id={name} className={styles.name}>
              {scene.name}
            </bdi>
            <span className={styles.count}>{S.auActions(scene.steps.length)}</span>
          </div>
          <KsIconButton
            icon={DeleteIcon}
            label={S.delete}
            size={22}
            className={styles.delete}
            aria-describedby={name}
            onClick={onDelete}
          />
          <KsButton
            look="tinted"
            icon={RunIcon}
            busy={isRunning}
            className={styles.run}
            aria-describedby={name}
            onClick={onRun}
          >
            {S.auRun}
          </KsButton>
        </div>
      </KsCard>
    </article>
  );
};
