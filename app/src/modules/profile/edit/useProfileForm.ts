import { useEffect, useState } from "react";
import { ksConfirmLoss, showSuccessNotification } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { currentLocale, showLocale } from "@/utils/locale/locale";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { changesIn, draftOf, withChanges } from "./profileDraft";

export const useProfileForm = () => {
  const { client, login, notifications } = useServices();
  const users = client.getUserService();
  // Remembered at the start: a newly chosen language applies at once, and would be taken for the stored one.
  const [onScreen] = useState(currentLocale);
  const form = useForm({
    about: ["profile", "edit"],
    ...saveOver({
      read: async () => draftOf(await users.getUser(), onScreen),
      async write(draft, _, stored) {
        // Read again, because saving replaces the whole record, and an administrator may have changed its rights
        // meanwhile.
        await users.saveUser(withChanges(await users.getUser(), changesIn(stored, draft)), false);
        await login.loadUser();
      },
    }),
    done() {
      showSuccessNotification(S.profileSuccessNotification);
      return undefined;
    },
    leaving: {
      title: S.unsavedChanges,
      message: S.youHaveUnsavedChangesAreYouSureYouWantTo,
      confirmLabel: S.nfwOk,
      danger: false,
    },
    failed: (error) =>
      S.errorOccured(whyNotDone(error, error instanceof Error ? error.message : S.unknownError)),
  });
  // The chosen language applies at once, and is reverted if people discard it.
  const lang = form.draft?.lang;
  useEffect(() => {
    if (lang === undefined) return;
    void showLocale(lang)
      .then(() => notifications.messages)
      .then((messages) => messages?.nameChannels())
      .catch(console.warn);
  }, [lang, notifications]);

  const discard = async () => {
    if (await ksConfirmLoss(S.discardChanges, S.thisActionCannotBeUndone, S.yesDiscard)) form.drop();
  };
  return { form, discard };
};
