import { useMemo } from "react";
import type { Load } from "@/core/data/Load";
import { useDevicesById } from "@/core/data/useDevicesById";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { useSceneList } from "@/modules/scenes/useSceneList";
import { deviceIdsIn } from "@/utils/deviceIdsIn";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import type { RunNames } from "./runWording";

interface Named {
  readonly id: string;
  readonly name: string;
}

const fetchHomes = async (backend: KestrinBackend): Promise<Named[]> => {
  // A backend without homes answers 404. That must stay a failure: an empty list would mark every home as removed.
  const homes = await backend.get("/api/homes");
  return ["owned", "shared"]
    .flatMap((kind) => read.objectsIn(homes, kind))
    .map(({ id, name }) => ({ id: read.spelled(id), name: read.spelled(name) }));
};

/** "(removed)" is said only of what a good answer lacks. After a failure, a thing is called by its kind. */
const useNamesOf = ({ data, error }: Pick<Load<readonly Named[]>, "data" | "error">, kind: string) => {
  const byId = useMemo(() => new Map(data?.map(({ id, name }) => [id, name])), [data]);
  const unnamed = error === undefined ? (data ? S.rhGone : "…") : kind;
  return { byId, nameOf: (id: unknown) => byId.get(read.spelled(id)) ?? unnamed };
};

const none = { data: [], error: undefined };

/** The names of what `told` speaks of: runs, or the steps of one. Each of the three look-ups fails by itself. */
export function useRunNames(told: unknown): RunNames {
  const ids = useMemo(() => deviceIdsIn(told), [told]);
  const named = useDevicesById(ids);
  const devices = useNamesOf(ids.length > 0 ? named : none, S.aeDevice);
  const homes = useNamesOf(
    useLoad({ key: ["homes", "names"], load: ({ backend }) => fetchHomes(backend) }),
    S.scIcHome,
  );
  const scenes = useNamesOf(useSceneList(), S.aeScene);
  return { devices: devices.byId, device: devices.nameOf, home: homes.nameOf, scene: scenes.nameOf };
}
