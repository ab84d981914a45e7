import { QueryClient } from "@tanstack/react-query";

/** Calls go out even when the phone reports no network: the local network and offline copies work then. */
export const createQueryClient = () =>
  new QueryClient({
    defaultOptions: {
      queries: { retry: false, networkMode: "always", refetchOnWindowFocus: false, refetchOnReconnect: true },
      mutations: { networkMode: "always" },
    },
  });
