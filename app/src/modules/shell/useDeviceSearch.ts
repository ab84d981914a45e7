/*
 * Looks up devices on the server for a typed text and hands back the matches, the state of the
 * request and a way to repeat it.
 */
import { keepPreviousData, useQuery } from "@tanstack/react-query";
import { useLogin, useServices } from "@/core/context/services";
import { devicesKey } from "@/core/data/devicesKey";

/**
 * The first eight matches only; there is no paging beyond them.
 */
const inAFewLines = { page: 0, pageSize: 8 };

/** Devices of the signed-in user whose name holds `text`; none while it is empty. */
export const useDeviceSearch = (text: string) => {
  const { client } = useServices();
  const user = useLogin((state) => state.user);
  const query = useQuery({
    queryKey: [...devicesKey, "search", text],
    enabled: text !== "" && user !== undefined && user.authority !== "SYS_ADMIN",
    placeholderData: keepPreviousData,
    // A customer's user with a known customer asks for that customer's devices, everybody else for
    // the tenant's. System administrators don't get here by typing, because `enabled` is false for
    // them.
    queryFn: async () => {
      const link = { ...inAFewLines, textSearch: text };
      const devices = client.getDeviceService();
      const { data } =
        user?.authority === "CUSTOMER_USER" && user.customerId
          ? await devices.getCustomerDeviceInfos(user.customerId.id, link)
          : await devices.getTenantDeviceInfos(link);
      return data;
    },
  });
  return {
    devices: query.data ?? [],
    // The placeholder data belongs to the previous text.
    isAsking: query.isLoading || query.isPlaceholderData,
    error: query.error,
    askAgain: () => query.refetch(),
  };
};
