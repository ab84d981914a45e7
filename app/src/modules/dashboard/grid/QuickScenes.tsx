import { use, useEffect } from "react";
import { KsIconChip, KsPressable, KsSectionHeader, KsSkeleton, KsSpinner } from "@/config/themes";
import sideways from "@/config/themes/choices/sideways.module.css";
import { useServices } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { useCanFeature } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { tap } from "@/platform/haptics";
import { sceneAccent, sceneFace, sceneIcon, scenesKey } from "@/modules/scenes/sceneLooks";
import type { SceneRun } from "@/modules/scenes/SceneApi";
import { isUnanswered } from "@/utils/services/failure/failureOf";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { loadAhead } from "@/utils/loadAhead";
import * as read from "@/utils/read";
import { LastKnownNote } from "@/widgets/LastKnownNote";
import { AgeIsTold } from "@/widgets/NotLiveNote";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import styles from "./QuickScenes.module.css";

type QuickScene = NonNullable<ReturnType<typeof sceneFace>>;

const copy = {
  name: "quick scenes",
  read: (stored: unknown) => read.records(stored, sceneFace),
  atOnce: true,
};

// What runs them needs half of the app's code, and comes behind the first screen.
const runner = async () => (await import("@/modules/scenes/SceneApi")).SceneApi;

export const useQuickScenes = (): Load<QuickScene[]> => {
  const { backend } = useServices();
  const load = async () =>
    read.records(read.objectsIn(await backend.get("/api/scenes"), "scenes"), sceneFace);
  return useLoad({ key: [...scenesKey, "quick"], load, copy });
};

export const QuickScenes = ({ load, tellsFailure }: { load: Load<QuickScene[]>; tellsFailure: boolean }) => {
  const { backend } = useServices();
  const mayRun = useCanFeature()("device.control");
  const running = useAction<QuickScene, SceneRun>({
    idOf: ({ id }) => id,
    run: async ({ id }) => (await runner()).run(backend, id),
    done: ({ ok, total }, { name }) => (ok < total ? S.scNoResponse(name, total - ok) : S.dbgSceneRan(name)),
    failed: (_, { name }) => S.dbgSceneFailed(name),
  });

  const isTold = use(AgeIsTold);
  const { data: scenes, error, lastKnown, reload } = load;
  const hasScenes = scenes !== undefined && scenes.length > 0;
  useEffect(() => {
    if (hasScenes) loadAhead(runner);
  }, [hasScenes]);
  if (!mayRun) return null;
  const why = whyNotDone(error, S.cmSomethingWrong);
  if (error !== undefined && tellsFailure && !scenes?.length)
    return <LoadFailed small title={S.scCantReach} message={why} onRetry={reload} />;
  if (scenes ? scenes.length === 0 : error !== undefined) return null;
  return (
    <section className={styles.section}>
      <KsSectionHeader title={S.dbgQuickScenes} />
      {tellsFailure && lastKnown !== undefined && !(isTold && isUnanswered(error)) && (
        <LastKnownNote time={lastKnown} why={isUnanswered(error) ? undefined : why} onRetry={reload} />
      )}
      <div className={`${styles.strip} ${sideways.sideways}`}>
        {scenes?.map((scene) => (
          <KsPressable
            key={scene.id}
            className={styles.scene}
            onTap={() => {
              tap();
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
