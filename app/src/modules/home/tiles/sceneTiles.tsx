/*
 * Runs scenes from the home page, either from a tile for a single scene or from chips for the
 * first six quick scenes. Both tiles get their run function from useSceneButton. Where it is
 * undefined, they show the mtpNeedsPerm text instead of a way to run.
 */
import ScenesIcon from "~icons/material-symbols/auto-awesome-rounded";
import PlayIcon from "~icons/material-symbols/play-arrow-rounded";
import RunIcon from "~icons/material-symbols/play-circle-rounded";
import { Ks, KsPressable } from "@/config/themes";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { sceneAccent, sceneIcon, type SceneFace } from "@/modules/scenes/sceneLooks";
import { useQuickScenes } from "@/modules/scenes/useQuickScenes";
import { useRunScene } from "@/modules/scenes/useRunScene";
import { Body, Line, Name, Note, Tile, Title, Top } from "./Tile";
import styles from "./tiles.module.css";

/** Undefined for people who may only look. */
export const useSceneButton = () => {
  const mayRun = whoMayControl(useViewer());
  const { run } = useRunScene({ begins: S.whRunning, failed: S.whCantRun });
  // The permission decides only here, after both hooks have been called, since React needs the
  // same hooks on each render. `void` drops what run returns, so callers can't wait for the scene
  // to end.
  return mayRun ? (scene: SceneFace) => void run(scene) : undefined;
};

/**
 * Without the right to run it, the tile loses its tap handler and run icon but keeps the scene's
 * name and look.
 */
export const SceneTile = ({ scene }: { scene: SceneFace }) => {
  const run = useSceneButton();
  const accent = sceneAccent(scene.color);
  return (
    <Tile label={scene.name} onTap={run && (() => run(scene))}>
      <Top icon={sceneIcon(scene.icon)} color={accent}>
        {run && <RunIcon color={accent} fontSize={28} />}
      </Top>
      <Name>{scene.name}</Name>
      <Line>{run ? S.whTapToRun : S.mtpNeedsPerm}</Line>
    </Tile>
  );
};

/**
 * Having no scenes is tested before the permission, so people who may only look still learn that
 * there are none. Of eight scenes, the first six get a chip and the other two are left out.
 */
export const ScenesTile = () => {
  const run = useSceneButton();
  return (
    <Tile>
      <Title icon={ScenesIcon} color={Ks.palette.accent}>
        {S.whScenes}
      </Title>
      <Body load={useQuickScenes()} isCalm={(scenes) => scenes.length === 0}>
        {(scenes) =>
          scenes.length === 0 ? (
            <Note>{S.whNoScenes}</Note>
          ) : !run ? (
            <Note>{S.mtpNeedsPerm}</Note>
          ) : (
            <div className={styles.chips}>
              {scenes.slice(0, 6).map((scene) => (
                <KsPressable key={scene.id} className={styles.chip} onTap={() => run(scene)}>
                  <PlayIcon color={Ks.ink(sceneAccent(scene.color))} />
                  <bdi>{scene.name}</bdi>
                </KsPressable>
              ))}
            </div>
          )
        }
      </Body>
    </Tile>
  );
};
