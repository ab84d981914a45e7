import { useQuery, useQueryClient } from "@tanstack/react-query";
import { showErrorNotification } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import * as read from "@/utils/read";

const stored = "ks_services_order";
const queryKey = ["services", "order"];

/** The user's order of the services, as ids, and how to change it. Undefined while it is being read. */
export const useServiceOrder = () => {
  const { storage } = useServices();
  const queries = useQueryClient();
  const { data: order } = useQuery({
    queryKey,
    // If the order can't be read, the services must still show.
    queryFn: async () => read.texts(read.json(await storage.getItem(stored).catch(() => undefined))),
    staleTime: Infinity,
  });
  const setOrder = (ids: readonly string[]) => {
    queries.setQueryData(queryKey, ids);
    storage.setItem(stored, JSON.stringify(ids)).catch(() => showErrorNotification(S.kpNotKept));
  };
  return { order, setOrder };
};
