import type { TwoFaProviderType } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";

interface Method {
  readonly type: TwoFaProviderType;
  readonly isActive: boolean;
}

/** The second factors that the account may have, and which ones it has. */
export const useTwoFactorSettings = () => {
  const { client } = useServices();
  return useLoad({
    key: ["twoFactor", "account", client.getAuthUser()?.userId],
    load: async (): Promise<Method[]> => {
      const service = client.getTwoFactorAuthService();
      const [types, settings] = await Promise.all([
        service.getAvailableTwoFaProviders(),
        service.getAccountTwoFaSettings(),
      ]);
      const methods = types.map((type) => ({ type, isActive: settings?.configs[type] !== undefined }));
      // Backup codes stand in for another method, and can't be the first one.
      const hasOne = methods.some(({ isActive }) => isActive);
      return methods.filter(({ type }) => hasOne || type !== "BACKUP_CODE");
    },
  });
};
