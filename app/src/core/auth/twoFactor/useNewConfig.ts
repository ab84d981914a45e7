import type { TwoFaAccountConfig } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { keyUnderWay } from "@/utils/services/storage/keyUnderWay";

/**
 * The server's proposal for a new second factor. It has no effect until it is saved, and each opening of the page makes
 * another one, except for a key that is being transferred to an authenticator app.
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
