import type { TwoFaAccountConfig } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { keyUnderWay } from "@/utils/services/storage/keyUnderWay";

/**
 * What the server proposes for a new second factor. It counts for nothing until it is saved, and is made anew
 * each time the page opens, but for a key that is on its way to an authenticator app.
 */
export const useNewConfig = <Type extends TwoFaAccountConfig["providerType"]>(type: Type) => {
  const { client, unfinished } = useServices();
  const make = () => client.getTwoFactorAuthService().generateTwoFaAccountConfig(type);
  return useLoad({
    key: ["twoFactor", "new", type],
    load: async () =>
      (await (type === "TOTP" ? keyUnderWay(unfinished, "platform", make) : make())) as Extract<
        TwoFaAccountConfig,
        { providerType: Type }
      >,
    once: true,
  });
};
