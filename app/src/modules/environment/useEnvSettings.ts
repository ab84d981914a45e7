import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import * as read from "@/utils/read";
import { userSetting } from "@/utils/services/account/userSetting";
import { useForm } from "@/widgets/form/useForm";
import { fromWire, toWire, type EnvThresholds } from "./comfort";
import { readZones, writeZones, type ZoneMap } from "./zones";

// The website reads and writes both, so their forms are fixed.
const storedThresholds = userSetting("kestrinEnvThresholds", read.object);
const storedZones = userSetting("kestrinEnvZones", read.object);

interface EnvSettings {
  readonly thresholds: EnvThresholds;
  readonly zones: ZoneMap;
}

export type Apply = (change: Partial<EnvSettings>) => void;

/** Read once for each visit. What is applied holds on the page at once, also when it then can't be stored. */
export function useEnvSettings() {
  const { client } = useServices();
  const settings = useLoad<EnvSettings>({
    key: ["environment", "settings"],
    async load() {
      const [thresholds, zones] = await Promise.all([
        storedThresholds.read(client),
        storedZones.read(client),
      ]);
      return { thresholds: fromWire(thresholds), zones: readZones(zones) };
    },
    forget: true,
  });
  const apply: Apply = (change) => settings.showAtOnce((now) => ({ ...now, ...change })).keep();
  return { settings, apply };
}

export const useLimitsForm = (apply: Apply, failed: () => string) => {
  const { client } = useServices();
  return useForm<EnvThresholds>({
    about: ["environment", "limits"],
    read: async () => fromWire(await storedThresholds.read(client)),
    write(thresholds) {
      apply({ thresholds });
      return storedThresholds.change(client, (stored) => toWire(stored, thresholds));
    },
    failed,
  });
};

export const useZonesForm = (apply: Apply, failed: () => string) => {
  const { client } = useServices();
  return useForm<Readonly<Record<string, readonly string[]>>>({
    about: ["environment", "zones"],
    read: async () => Object.fromEntries(readZones(await storedZones.read(client))),
    write(named) {
      const zones = new Map(Object.entries(named));
      apply({ zones });
      return storedZones.change(client, (stored) => writeZones(stored, zones));
    },
    failed,
  });
};
