/*
 * Renders scenes as a sideways row of buttons, each of which runs its scene when tapped.
 */
import { KsIconChip, KsPressable } from "@/config/themes";
import sideways from "@/config/themes/choices/sideways.module.css";
import { S } from "@/generated/S";
import { sceneAccent, sceneIcon, type SceneFace } from "@/modules/scenes/sceneLooks";
import { useSceneButton } from "../tiles/sceneTiles";
import styles from "./WallHomePanel.module.css";

export const ScenesStrip = ({ scenes }: { scenes: readonly SceneFace[] }) => {
  const run = useSceneButton();
  // Without a run function the strip is left out, as its buttons could do nothing. The check
  // follows the hook because React needs the same hooks in the same order on each render.
  if (!run) return null;
  return (
    <section className={`${styles.strip} ${sideways.sideways}`} aria-label={S.whScenes}>
      {scenes.map((scene) => (
        <KsPressable key={scene.id} className={styles.scene} onTap={() => run(scene)}>
          <KsIconChip icon={sceneIcon(scene.icon)} color={sceneAccent(scene.color)} size={38} />
          <bdi>{scene.name}</bdi>
        </KsPressable>
      ))}
    </section>
  );
};
