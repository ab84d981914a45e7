import { useState } from "react";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { saveOver } from "@/widgets/form/saveOver";
import { waterKeys } from "../waterKeys";
import { defaultTariff, fetchTariff, putTariff, type Tariff } from "./BillingApi";

/** What people changed. An amount is undefined while its field holds no number. */
export type Edits = { readonly [Name in Exclude<keyof Tariff, "currency">]?: number | undefined };

/** Belongs to the page, so that what was typed outlasts a reload of the sensors. */
export function useTariff() {
  const { backend } = useServices();
  const stored = useLoad({
    key: waterKeys.tariff,
    load: async () => (await fetchTariff(backend)) ?? defaultTariff,
    once: true,
  });
  const [edits, setEdits] = useState<Edits>({});
  const save = useAction({
    async run(tariff: Tariff) {
      const saved = await saveOver({
        before: stored.data ?? tariff,
        edited: tariff,
        read: () => fetchTariff(backend),
        unset: defaultTariff,
        write: (merged) => putTariff(backend, merged).then(() => merged),
      });
      stored.showAtOnce(() => saved).keep();
      // What was typed on in the meantime stays.
      setEdits((now) => (now === edits ? {} : now));
    },
    done: S.wtTariffSaved,
    failed: () => S.wtSaveFailed,
    reloads: [waterKeys.bill],
  });
  return { stored, edits, save, edit: (change: Edits) => setEdits({ ...edits, ...change }) };
}
