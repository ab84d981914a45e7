import { createTurns } from "@kestrin/client";
import { useQueryClient } from "@tanstack/react-query";
import { useServices, type Services } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { mergeBy } from "@/utils/mergeEdits";
import { perStay } from "@/utils/services/account/perStay";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { energyKeys } from "../energyKeys";
import { writeLocalTariff } from "./localTariff";
import { fetchTariff, putTariff, tariffOnPhone, type Tariff } from "./Tariff";

const readTariff = async ({ backend, storage }: Services) =>
  (await fetchTariff(backend, storage)) ?? tariffOnPhone(storage);

/**
 * The tariff that the page calculates with. Until the backend answers, that is the phone's last one, if any: a
 * made-up price in another currency would look like the company's.
 */
export const useTariff = () => {
  const onPhone = useLoad({
    key: energyKeys.tariffOnPhone,
    load: ({ storage }) => tariffOnPhone(storage, 0),
    forget: true,
  });
  const load = useLoad({ key: energyKeys.tariff, load: readTariff });
  return { load, inForce: load.data ?? (onPhone.data?.rate ? onPhone.data : undefined) };
};

/**
 * Every key pressed is a change. Of those that wait for an answer, only the last is worth sending, also where the card was
 * closed and opened again meanwhile.
 */
const lastInTurn = perStay(() => {
  const inTurn = createTurns();
  let newest = 0;
  return (save: () => Promise<unknown>) => {
    const own = ++newest;
    void inTurn(async () => own === newest && save());
  };
});

/** Every change is saved at once. */
export const useTariffForm = () => {
  const queries = useQueryClient();
  const saveInTurn = lastInTurn(useServices());
  const form = useForm<Tariff>({
    about: energyKeys.tariff,
    // A question about a colleague's price would interrupt people while they type theirs.
    merge: mergeBy({ run: ["rate", "co2"] }),
    ...saveOver({
      read: readTariff,
      async write(tariff, { backend, storage }) {
        await putTariff(backend, tariff);
        await writeLocalTariff(storage, tariff);
      },
    }),
    reloads: [energyKeys.tariff, energyKeys.cycle],
  });
  return {
    load: form.load,
    isRefused: form.unsaved && !form.saving,
    /** Without a change it tries the last ones again. */
    save: (change: Partial<Tariff> = {}) => {
      form.change(change);
      // The page calculates with the change at once. After the answer it reloads what is stored, even after a
      // refusal.
      queries.setQueryData<Tariff>(energyKeys.tariff, (now) => now && { ...now, ...change });
      saveInTurn(form.save);
    },
  };
};
