import { createTurns, whoAndWhere } from "@kestrin/client";
import { useQueryClient } from "@tanstack/react-query";
import { useRef, useState } from "react";
import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { saveOver } from "@/widgets/form/saveOver";
import { energyKeys } from "../energyKeys";
import { writeLocalTariff } from "./localTariff";
import { defaultTariff, fetchTariff, putTariff, tariffOnPhone, type Tariff } from "./Tariff";

/** Loads wait here too: a new visit must not read the settings before the last visit's edit has arrived. */
const inTurn = createTurns();

export interface TariffState {
  /** What the page reckons with: never an edit that the backend has refused. */
  readonly inForce: Tariff;
  /** What the card shows. It has no data until the backend's settings are known, so nothing is saved over them. */
  readonly edited: Load<Tariff>;
  readonly isRefused: boolean;
  readonly save: (tariff: Tariff) => void;
}

export function useTariff(): TariffState {
  const { backend, storage, client } = useServices();
  const queries = useQueryClient();
  const onPhone = useLoad({
    key: energyKeys.tariffOnPhone,
    load: () => tariffOnPhone(storage),
    forget: true,
  });
  const stored = useLoad({
    key: energyKeys.tariff,
    load: () => inTurn(async () => (await fetchTariff(backend, storage)) ?? tariffOnPhone(storage)),
    forget: true,
  });
  const [edit, setEdit] = useState<{ tariff: Tariff; isRefused: boolean }>();
  const newest = useRef<Tariff>(undefined);
  /** What the next edit began from: the stored tariff, or the edit that was sent before it. */
  const start = useRef<Tariff>(undefined);

  const save = (tariff: Tariff) => {
    const who = () => whoAndWhere(client.getAuthUser());
    const editor = who();
    // Every key pressed is an edit. Of those that wait, only the last is worth sending.
    const isWanted = () => newest.current === tariff && who() === editor;
    const settle = () => {
      start.current = undefined;
      setEdit(undefined);
    };
    newest.current = tariff;
    start.current ??= stored.data ?? tariff;
    setEdit({ tariff, isRefused: false });
    void inTurn(async () => {
      if (!isWanted()) return;
      let saved: Tariff;
      try {
        saved = await saveOver({
          before: start.current ?? tariff,
          edited: tariff,
          read: () => fetchTariff(backend, storage),
          unset: await tariffOnPhone(storage),
          write: (merged) => putTariff(backend, merged).then(() => merged),
        });
      } catch (error) {
        if (!isWanted()) return;
        if (error instanceof SaveCalledOff) {
          settle();
          void stored.reload();
          return;
        }
        setEdit({ tariff, isRefused: true });
        showSnack(S.wtSaveFailed);
        return;
      }
      if (who() !== editor) return;
      stored.showAtOnce(() => saved).keep();
      if (isWanted()) settle();
      else start.current = tariff;
      void queries.invalidateQueries({ queryKey: energyKeys.cycle });
      await writeLocalTariff(storage, saved);
    });
  };

  const isRefused = edit?.isRefused ?? false;
  return {
    inForce: (isRefused ? undefined : edit?.tariff) ?? stored.data ?? onPhone.data ?? defaultTariff,
    edited: { ...stored, data: edit?.tariff ?? stored.data },
    isRefused,
    save,
  };
}
