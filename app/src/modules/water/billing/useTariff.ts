import { useState } from "react";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { waterKeys } from "../waterKeys";
import { fetchTariff, putTariff, type Tariff } from "./BillingApi";

/** What people changed. An amount is undefined while its field holds no number. */
export type Edits = { readonly [Name in Exclude<keyof Tariff, "currency">]?: number | undefined };

/** Belongs to the page, so that what was typed outlasts a reload of the sensors. */
export function useTariff() {
  const { backend } = useServices();
  const stored = useLoad({ key: waterKeys.tariff, load: () => fetchTariff(backend), forget: true });
  const [edits, setEdits] = useState<Edits>({});
  const save = useAction({
    run: (tariff: Tariff) => putTariff(backend, tariff),
    done: S.wtTariffSaved,
    failed: () => S.wtSaveFailed,
    reloads: [waterKeys.bill],
  });
  return { stored, edits, save, edit: (change: Edits) => setEdits({ ...edits, ...change }) };
}
