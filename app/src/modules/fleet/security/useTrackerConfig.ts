import { useQueryClient } from "@tanstack/react-query";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import { readTrackerSection, type TrackerConfig } from "./TrackerConfig";

export interface ConfigForm {
  readonly config: TrackerConfig;
  readonly change: (key: keyof TrackerConfig, value: number) => void;
}

/**
 * The settings of a tracker, and whether it sleeps. There is no form until they have been read, so that defaults are
 * never saved over them.
 */
export const useTrackerConfig = (deviceId: string) => {
  const { client } = useServices();
  const queries = useQueryClient();
  const key = fleetKeys.of(deviceId, "tracker");
  const ask = async () => readTrackerSection(await FleetRepository.fetchTrackerConfig(client, deviceId));
  const filled = useForm({
    about: key,
    ...saveOver({
      async read() {
        const section = await ask();
        queries.setQueryData(key, section);
        return section;
      },
      write: ({ config }) => FleetRepository.saveTrackerConfig(client, deviceId, config),
    }),
    done: S.spSaved,
    failed: () => S.spSaveFailed,
    reloads: [key],
  });
  const { load, change } = filled;
  // Apart from the form, because the state changes while people edit. Cached for long, because the tracker answers from
  // its battery.
  const state = useLoad({ key, load: ask, freshFor: 5 * 60_000, enabled: load.data !== undefined });
  const form: ConfigForm | undefined = load.data && {
    config: load.data.config,
    change: (key, value) => change((now) => ({ ...now, config: { ...now.config, [key]: value } })),
  };
  return { section: load, state, form, filled };
};
