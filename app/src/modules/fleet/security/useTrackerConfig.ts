import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { useStoredForm } from "@/widgets/form/useStoredForm";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import { readTrackerSection, type TrackerConfig } from "./TrackerConfig";

export interface ConfigForm {
  readonly config: TrackerConfig;
  readonly change: (key: keyof TrackerConfig, value: number) => void;
}

/** The settings of a tracker. There is no form until they were read: defaults must not be saved over them. */
export const useTrackerConfig = (deviceId: string) => {
  const { client } = useServices();
  const { load, change, isSaving, save } = useStoredForm({
    key: fleetKeys.of(deviceId, "tracker"),
    read: async () => readTrackerSection(await FleetRepository.fetchTrackerConfig(client, deviceId)),
    write: ({ config }) => FleetRepository.saveTrackerConfig(client, deviceId, config),
    done: S.spSaved,
    failed: () => S.spSaveFailed,
  });
  const form: ConfigForm | undefined = load.data && {
    config: load.data.config,
    change: (key, value) => change((now) => ({ ...now, config: { ...now.config, [key]: value } })),
  };
  return { section: load, form, isSaving, save };
};
