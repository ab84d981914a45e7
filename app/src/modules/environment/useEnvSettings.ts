/*
 * Loads the limits and zones of the user, and provides the forms that edit them. Each form reads
 * its setting afresh and converts it with `fromWire` or `readZones`. On saving, it starts the
 * storage request and hands the promise to `apply`, which shows the change on the page until the
 * outcome is known. The page and the forms thus share no state except through `apply`.
 */
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { userSetting } from "@/utils/services/account/userSetting";
import { failureOf } from "@/utils/services/failure/failureOf";
import { saveOver } from "@/widgets/form/saveOver";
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

/** Shows a change while it is stored. */
export type Apply = <T>(change: Partial<EnvSettings>, stored: Promise<T>) => Promise<T>;

/**
 * Read once for each visit. A change shows on the page at once, and stays there even if it can't be stored, unless
 * the child lock forbids it.
 */
export function useEnvSettings() {
  const settings = useLoad<EnvSettings>({
    key: ["environment", "settings"],
    async load({ client }) {
      // Both are needed before anything shows: if either can't be read, the whole load fails.
      const [thresholds, zones] = await Promise.all([
        storedThresholds.read(client),
        storedZones.read(client),
      ]);
      return { thresholds: fromWire(thresholds), zones: readZones(zones) };
    },
    forget: true,
  });
  // `change` is partial and laid over what is shown, so saving limits doesn't disturb the zones.
  // The request is already under way when this is called; it is only awaited here.
  const apply: Apply = async (change, stored) => {
    const shown = settings.showAtOnce((now) => ({ ...now, ...change }));
    try {
      return await stored;
    } catch (error) {
      if (failureOf(error).kind === "held") shown.undo();
      // Passed on even when the change stays visible, so that the form learns that nothing was
      // stored.
      throw error;
    } finally {
      shown.confirm();
    }
  };
  return { settings, apply };
}

export const useLimitsForm = (apply: Apply) =>
  useForm<EnvThresholds>({
    about: ["environment", "limits"],
    ...saveOver({
      read: async ({ client }) => fromWire(await storedThresholds.read(client)),
      write(thresholds, { client }) {
        // `toWire` gets the stored record as well, because it carries over the quantities that
        // this app doesn't limit.
        const stored = storedThresholds.change(client, (now) => toWire(now, thresholds));
        return apply({ thresholds }, stored);
      },
    }),
    failed: () => S.evLimitsNotSaved,
  });

export const useZonesForm = (apply: Apply) =>
  useForm<Readonly<Record<string, readonly string[]>>>({
    about: ["environment", "zones"],
    ...saveOver({
      // The form edits a plain record, while the page uses a map; `write` converts it back.
      read: async ({ client }) => Object.fromEntries(readZones(await storedZones.read(client))),
      write(named, { client }) {
        const zones = new Map(Object.entries(named));
        const stored = storedZones.change(client, (now) => writeZones(now, zones));
        return apply({ zones }, stored);
      },
    }),
    failed: () => S.evZonesNotSaved,
  });
