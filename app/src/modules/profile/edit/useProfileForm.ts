import type { User } from "@kestrin/client";
import { useRef, useState } from "react";
import { ksConfirmLoss, showSuccessNotification } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { currentLocale, showLocale } from "@/utils/locale/locale";
import type { Locale } from "@/utils/locale/matchLocale";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { changesIn, draftOf, withChanges } from "./profileDraft";

export const useProfileForm = () => {
  const { client, login, notifications } = useServices();
  const users = client.getUserService();
  // The whole record is replaced, and an administrator may have changed its rights since the form was opened.
  const latest = useRef<User>(undefined);
  // The choice shows at once, and would pass for what was stored.
  const [onScreen] = useState(currentLocale);
  const filled = useForm({
    about: ["profile", "edit"],
    ...saveOver({
      read: async () => draftOf((latest.current = await users.getUser()), onScreen),
      async write(draft, _, stored) {
        await users.saveUser(withChanges(latest.current!, changesIn(stored, draft)), false);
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
  const speak = async (lang: Locale) => {
    await showLocale(lang);
    await notifications.messages?.then((messages) => messages.nameChannels()).catch(console.warn);
  };

  const form = {
    ...filled,
    drop() {
      filled.drop();
      // A draft of an earlier visit may have begun in another language.
      const stored = latest.current && draftOf(latest.current, onScreen).lang;
      if (stored && stored !== filled.draft?.lang) void speak(stored);
    },
  };

  return {
    form,

    /** Shows at once, so that people see what they have chosen. */
    changeLanguage: (lang: Locale) => {
      form.change({ lang });
      void speak(lang);
    },

    discard: async () => {
      if (await ksConfirmLoss(S.discardChanges, S.thisActionCannotBeUndone, S.yesDiscard)) form.drop();
    },
  };
};
