import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { ksSnackDone } from "@/config/themes";
import { S } from "@/generated/S";
import { shareFile } from "@/platform/files/shareFile";
import { passesChildLock } from "@/utils/services/kiosk/childLock";
import { AccountApi } from "./AccountApi";
import { showDeleteAccountDialog } from "./DeleteAccountDialog";

/** Taking the account's data along, and deleting it. */
export const useAccountActions = () => {
  const services = useServices();
  const { backend, login } = services;

  const exportData = useAction({
    async run() {
      const text = await AccountApi.export(backend);
      await shareFile({ name: "kestrin-connect-data.json", type: "application/json", text }, S.prfExportText);
    },
    failed: () => S.prfExportFailed,
  });

  const deleteAccount = useAction({
    confirm: async () =>
      (await passesChildLock(services)) && showDeleteAccountDialog(() => AccountApi.delete(backend)),
    async run() {
      ksSnackDone(S.prfDeleted);
      await login.logout();
    },
    // The data is gone, however the sign-out went.
    failed: () => S.prfDeleted,
  });

  return { exportData, deleteAccount };
};
