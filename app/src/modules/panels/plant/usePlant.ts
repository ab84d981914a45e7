import { soon, together } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import type { PlantApi } from "./PlantApi";
import type { PlantStatus } from "./plantRecords";

const refreshEvery = 10_000;
/** More than these don't fit into one message of a panel that can't pack. */
const mostUnpackedTags = 150;

/** A plant's status and, if the panel can send it, all other data. */
export const usePlant = (api: PlantApi, online: boolean, packs: boolean) => {
  const isShown = (plant: PlantStatus | undefined) =>
    plant?.installed === true && (packs || plant.tags <= mostUnpackedTags);
  const status = useLoad({
    key: api.key("status"),
    load: api.status,
    enabled: online,
    every: (plant) => (isShown(plant) ? refreshEvery : plant?.installed ? undefined : soon),
  });
  const enabled = online && isShown(status.data);

  const config = useLoad({ key: api.key("config"), load: api.config, enabled });
  const present = useLoad({
    key: api.key("present"),
    enabled,
    every: refreshEvery,
    async load() {
      const [values, alarms] = await Promise.all([api.values(), api.alarms()]);
      return { values, alarms };
    },
  });

  const reload = async () => {
    const lacksConfig = config.data === undefined || config.error !== undefined;
    await Promise.all([
      status.reload(),
      enabled && present.reload(),
      enabled && lacksConfig && config.reload(),
    ]);
  };
  return {
    needsUpdate: !isShown(status.data),
    /** Combined with the other loads, so that the page shows their age only once. */
    status: { ...together(status, present, config), data: status.data, reload },
    contents: enabled ? { ...together(config, present), lastKnown: undefined, reload } : undefined,
  };
};
