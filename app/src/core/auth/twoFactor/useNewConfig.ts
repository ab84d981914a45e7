import type { TwoFaAccountConfig } from "@kestrin/client";
import { useQuery } from "@tanstack/react-query";
import { useServices } from "@/core/context/services";

/**
 * What the server proposes for a new second factor. It counts for nothing until it is saved, and is made anew
 * each time the page opens.
 */
export const useNewConfig = <Type extends TwoFaAccountConfig["providerType"]>(type: Type) => {
  const { client } = useServices();
  return useQuery({
    queryKey: ["twoFactor", "new", type],
    queryFn: async () =>
      (await client
        .getTwoFactorAuthService()
        .generateTwoFaAccountConfig(type, { ignoreErrors: true })) as Extract<
        TwoFaAccountConfig,
        { providerType: Type }
      >,
    staleTime: Infinity,
    gcTime: 0,
  });
};
