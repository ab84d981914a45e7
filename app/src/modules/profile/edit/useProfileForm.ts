import type { User } from "@kestrin/client";
import { useState } from "react";
import { ksConfirm, showErrorNotification, showSuccessNotification } from "@/config/themes";
import { useTask } from "@/core/auth/useTask";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { showLocale } from "@/utils/locale/locale";
import type { Locale } from "@/utils/locale/matchLocale";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { saveOver } from "@/widgets/form/saveOver";
import { useUnsavedGuard } from "@/widgets/form/useUnsavedGuard";
import { draftOf, problemsOf, withChanges, type ProfileChanges } from "./profileDraft";

export const useProfileForm = (user: User) => {
  const { client, login, notifications } = useServices();
  const [stored, setStored] = useState(() => draftOf(user));
  const [changes, setChanges] = useState<ProfileChanges>({});
  const { busy, run } = useTask();
  const isPristine = Object.keys(changes).length === 0;
  const problems = problemsOf(changes);

  useUnsavedGuard(!isPristine, {
    title: S.unsavedChanges,
    message: S.youHaveUnsavedChangesAreYouSureYouWantTo,
    confirmLabel: S.nfwOk,
    danger: false,
  });

  const change = (more: ProfileChanges) => setChanges((before) => ({ ...before, ...more }));
  const speak = async (lang: Locale) => {
    await showLocale(lang);
    await notifications.nameChannels().catch(console.warn);
  };

  const saveProfile = async () => {
    const users = client.getUserService();
    try {
      let latest = user;
      const saved = await saveOver({
        before: stored,
        edited: { ...stored, ...changes },
        read: async () => draftOf((latest = await users.getUser())),
        // The whole record is replaced, and an administrator may have changed its rights since it was read.
        write: () => users.saveUser(withChanges(latest, changes), false),
      });
      await login.loadUser();
      setStored(draftOf(saved));
      setChanges({});
      showSuccessNotification(S.profileSuccessNotification);
    } catch (error) {
      if (error instanceof SaveCalledOff) return;
      showErrorNotification(
        S.errorOccured(whyNotDone(error, error instanceof Error ? error.message : S.unknownError)),
      );
    }
  };

  return {
    draft: { ...stored, ...changes },
    problems,
    isPristine,
    isSaving: busy,
    change,

    /** Shows at once, so that people see what they have chosen. */
    changeLanguage: (lang: Locale) => {
      change({ lang });
      void speak(lang);
    },

    save: () => void run(saveProfile),

    discard: async () => {
      const question = {
        title: S.discardChanges,
        message: S.thisActionCannotBeUndone,
        confirmLabel: S.yesDiscard,
      };
      if (!(await ksConfirm({ ...question, danger: true }))) return;
      setChanges({});
      if (changes.lang) await speak(stored.lang);
    },
  };
};
