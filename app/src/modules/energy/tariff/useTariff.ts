import { createTurns } from "@kestrin/client";
import { useQueryClient } from "@tanstack/react-query";
import { useRef, useState } from "react";
import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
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
    load: () => inTurn(() => fetchTariff(backend, storage)),
    forget: true,
  });
  const [edit, setEdit] = useState<{ tariff: Tariff; isRefused: boolean }>();
  const newest = useRef<Tariff>(undefined);

  const save = (tariff: Tariff) => {
    const who = () => `${client.getAuthUser()?.userId} ${client.getAuthUser()?.customerId}`;
    const editor = who();
    // Every key pressed is an edit. Of those that wait, only the last is worth sending.
    const isWanted = () => newest.current === tariff && who() === editor;
    newest.current = tariff;
    setEdit({ tariff, isRefused: false });
    void inTurn(async () => {
      if (!isWanted()) return;
      try {
        await putTariff(backend, tariff);
      } catch {
        if (!isWanted()) return;
        setEdit({ tariff, isRefused: true });
        showSnack(S.wtSaveFailed);
        return;
      }
      if (who() !== editor) return;
      stored.showAtOnce(() => tariff).keep();
      void queries.invalidateQueries({ queryKey: energyKeys.cycle });
      await writeLocalTariff(storage, tariff);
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
