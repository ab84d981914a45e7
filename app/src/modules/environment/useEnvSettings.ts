import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { mergeEdits } from "@/utils/mergeEdits";
import * as read from "@/utils/read";
import { userSetting } from "@/utils/services/account/userSetting";
import { fromWire, toWire, type EnvThresholds } from "./comfort";
import { readZones, writeZones, type ZoneMap } from "./zones";

// The website reads and writes both, so their forms are fixed.
const storedThresholds = userSetting("kestrinEnvThresholds", read.object);
const storedZones = userSetting("kestrinEnvZones", read.object);

/** Read once for each visit. A change holds on the page at once, also when it then can't be stored. */
export function useEnvSettings() {
  const { client } = useServices();
  const settings = useLoad({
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
  return {
    settings,
    saveThresholds: (thresholds: EnvThresholds) => {
      const before = settings.data?.thresholds ?? thresholds;
      settings.showAtOnce((now) => ({ ...now, thresholds })).keep();
      return storedThresholds.change(client, (stored) =>
        toWire(stored, mergeEdits(before, thresholds, fromWire(stored)).value),
      );
    },
    saveZones: (zones: ZoneMap) => {
      const before = Object.fromEntries(settings.data?.zones ?? zones);
      settings.showAtOnce((now) => ({ ...now, zones })).keep();
      return storedZones.change(client, (stored) => {
        const merged = mergeEdits(before, Object.fromEntries(zones), Object.fromEntries(readZones(stored)));
        return writeZones(stored, new Map(Object.entries(merged.value)));
      });
    },
  };
}
