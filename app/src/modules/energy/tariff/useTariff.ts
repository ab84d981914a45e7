import { createTurns } from "@kestrin/client";
import { useRef, useState } from "react";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { useForm } from "@/widgets/form/useForm";
import { energyKeys } from "../energyKeys";
import { writeLocalTariff } from "./localTariff";
import { fetchTariff, putTariff, tariffOnPhone, type Tariff } from "./Tariff";

export interface TariffState {
  /**
   * What the page reckons with: never an edit that the backend has refused. Until that has answered it is the phone's last
   * one, if it has any: a made-up price in another currency would pass for the company's.
   */
  readonly inForce: Tariff | undefined;
  /** What the card shows. It has no data until the backend's settings are known, so nothing is saved over them. */
  readonly edited: Load<Tariff>;
  readonly isRefused: boolean;
  /** Without a change it tries the last ones again. */
  readonly save: (change?: Partial<Tariff>) => void;
}

/** Every change is saved at once. */
export function useTariff(): TariffState {
  const onPhone = useLoad({
    key: energyKeys.tariffOnPhone,
    load: ({ storage }) => tariffOnPhone(storage, 0),
    forget: true,
  });
  const form = useForm<Tariff>({
    about: energyKeys.tariff,
    read: async ({ backend, storage }) => (await fetchTariff(backend, storage)) ?? tariffOnPhone(storage),
    async write(tariff, { backend, storage }) {
      await putTariff(backend, tariff);
      await writeLocalTariff(storage, tariff);
    },
    reloads: [energyKeys.cycle],
  });
  // Every key pressed is a change. Of those that wait for an answer, only the last is worth sending.
  const [inTurn] = useState(createTurns);
  const newest = useRef(0);
  const isRefused = form.unsaved && !form.saving;
  return {
    inForce: (isRefused ? form.before : form.draft) ?? (onPhone.data?.rate ? onPhone.data : undefined),
    edited: form.load,
    isRefused,
    save(change = {}) {
      form.change(change);
      const own = ++newest.current;
      void inTurn(async () => own === newest.current && form.save());
    },
  };
}
