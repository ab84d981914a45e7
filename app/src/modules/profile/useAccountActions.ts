import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { ksSnackDone } from "@/config/themes";
import { S } from "@/generated/S";
import { shareFile } from "@/platform/files/shareFile";
import { isUnanswered } from "@/utils/services/failure/failureOf";
import { promptText } from "@/widgets/form/promptText";
import { AccountApi, deletionWord } from "./AccountApi";

/** Asks people to type the word, and stays open until the deletion has succeeded. An empty field does nothing. */
const isDeleted = async (deletion: () => Promise<unknown>) =>
  Boolean(
    await promptText({
      fleeting: true,
      title: S.prfDeleteTitle,
      message: S.prfDeleteMsg,
      label: S.prfTypeDelete,
      confirmLabel: S.delete,
      danger: true,
      field: { autoCapitalize: "characters", counter: false },
      allowEmpty: true,
      check: (text) => (text && text !== deletionWord ? S.prfTypeExactly : undefined),
      onSave: (text) => text && deletion(),
      failed: (error) => (isUnanswered(error) ? S.cmMaybeDone : S.prfDeleteFailed),
    }),
  );

/** Exports the account's data, and deletes the account. */
export const useAccountActions = () => {
  const { backend, login } = useServices();

  const exportData = useAction({
    async run() {
      const text = await AccountApi.export(backend);
      await shareFile({ name: "kestrin-connect-data.json", type: "application/json", text }, S.prfExportText);
    },
    failed: () => S.prfExportFailed,
  });

  const deleteAccount = useAction({
    confirm: () => isDeleted(() => AccountApi.delete(backend)),
    async run() {
      ksSnackDone(S.prfDeleted);
      await login.logout();
    },
    // The data is deleted even if the sign-out fails.
    failed: () => S.prfDeleted,
  });

  return { exportData, deleteAccount };
};
