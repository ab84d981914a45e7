/*
 * Shows a sideways strip of scenes that run on a tap, for viewers who may control things. The page
 * owns the load and says through `tellsFailure` whether a failure may be reported here. Depending
 * on both, the result is nothing, an error with a retry, placeholders or the scenes.
 */
import { KsIconChip, KsPressable, KsSectionHeader, KsSkeleton, KsSpinner } from "@/config/themes";
import sideways from "@/config/themes/choices/sideways.module.css";
import type { Load } from "@/core/data/Load";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { tap } from "@/platform/haptics";
import { sceneAccent, sceneIcon, type SceneFace } from "@/modules/scenes/sceneLooks";
import { useRunScene } from "@/modules/scenes/useRunScene";
import { Loaded } from "@/widgets/page/Loaded";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import styles from "./QuickScenes.module.css";

export const QuickScenes = ({ load, tellsFailure }: { load: Load<SceneFace[]>; tellsFailure: boolean }) => {
  const mayRun = whoMayControl(useViewer());
  const running = useRunScene({ ran: S.dbgSceneRan, failed: S.dbgSceneFailed });

  const { data: scenes, error, reload } = load;
  // Comes after the hooks, which React needs in the same number and order on each render.
  if (!mayRun) return null;
  // Replaces the strip only if there are no scenes to show; those already loaded stay usable
  // despite an error.
  if (error !== undefined && tellsFailure && !scenes?.length)
    return <LoadFailed small title={S.scCantReach} error={error} onRetry={reload} />;
  // An empty list hides the section. Without a list, an error hides it too, having gone unreported
  // above; without an error it is still loading, and two placeholders follow.
  if (scenes ? scenes.length === 0 : error !== undefined) return null;
  return (
    <section className={styles.section}>
      <KsSectionHeader title={S.dbgQuickScenes} />
      {tellsFailure && (
        <Loaded small load={load} skeleton={null}>
          {() => null}
        </Loaded>
      )}
      <div className={`${styles.strip} ${sideways.sideways}`}>
        {scenes?.map((scene) => (
          <KsPressable
            key={scene.id}
            className={styles.scene}
            onTap={() => {
              tap();
              // Not awaited: `running` tracks the scene by its id and swaps its icon for a
              // spinner.
              void running.run(scene);
            }}
          >
            {running.isBusy(scene.id) ? (
              <span className={styles.busy}>
                <KsSpinner size={20} />
              </span>
            ) : (
              <KsIconChip icon={sceneIcon(scene.icon)} color={sceneAccent(scene.color)} size={36} />
            )}
            <bdi className={styles.name}>{scene.name}</bdi>
          </KsPressable>
        )) ?? [0, 1].map((place) => <KsSkeleton key={place} width={148} height={52} radius={18} />)}
      </div>
    </section>
  );
};
