import ScenesIcon from "~icons/material-symbols/auto-awesome-rounded";
import PlayIcon from "~icons/material-symbols/play-arrow-rounded";
import RunIcon from "~icons/material-symbols/play-circle-rounded";
import { Ks, KsPressable, showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import type { Scene } from "@/modules/scenes/Scene";
import { SceneApi, type SceneRun } from "@/modules/scenes/SceneApi";
import { sceneAccent, sceneIcon } from "@/modules/scenes/sceneLooks";
import { useScenes } from "../loads";
import { Body, Line, Name, Note, Tile, Title, Top } from "./Tile";
import styles from "./tiles.module.css";

export const useRunScene = () => {
  const { backend } = useServices();
  const running = useAction<Scene, SceneRun>({
    idOf: ({ id }) => id,
    run({ id, name }) {
      showSnack(S.whRunning(name));
      return SceneApi.run(backend, id);
    },
    done: ({ ok, total }, { name }) => (ok < total ? S.scNoResponse(name, total - ok) : undefined),
    failed: (_, { name }) => S.whCantRun(name),
  });
  return (scene: Scene) => void running.run(scene);
};

export const SceneTile = ({ scene }: { scene: Scene }) => {
  const run = useRunScene();
  const accent = sceneAccent(scene.color);
  return (
    <Tile label={scene.name} onTap={() => run(scene)}>
      <Top icon={sceneIcon(scene.icon)} color={accent}>
        <RunIcon aria-hidden color={accent} fontSize={28} />
      </Top>
      <Name>{scene.name}</Name>
      <Line>{S.whTapToRun}</Line>
    </Tile>
  );
};

export const ScenesTile = () => {
  const run = useRunScene();
  return (
    <Tile>
      <Title icon={ScenesIcon} color={Ks.palette.accent}>
        {S.whScenes}
      </Title>
      <Body load={useScenes()} isCalm={(scenes) => scenes.length === 0}>
        {(scenes) =>
          scenes.length === 0 ? (
            <Note>{S.whNoScenes}</Note>
          ) : (
            <div className={styles.chips}>
              {scenes.slice(0, 6).map((scene) => (
                <KsPressable key={scene.id} className={styles.chip} onTap={() => run(scene)}>
                  <PlayIcon aria-hidden color={Ks.ink(sceneAccent(scene.color))} />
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
