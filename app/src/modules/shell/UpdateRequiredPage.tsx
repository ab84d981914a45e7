/*
 * Builds a full page from the release in the update store, with the way to the app store as its
 * main action. Below it come the release notes, if there are some, and buttons to check again,
 * scan a QR code or sign out. The page holds only the state of a running check; the release itself
 * stays in the store, so a new result shows up here without being passed on.
 */
import { useState } from "react";
import { useStore } from "zustand";
import QrIcon from "~icons/material-symbols/qr-code-scanner-rounded";
import UpdateIcon from "~icons/material-symbols/system-update-rounded";
import { KsButton, KsGradientButton, KsIconChip, KsLine, showErrorNotification } from "@/config/themes";
import { AuthPage } from "@/core/auth/pages/AuthPage";
import { useLogin, useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { openInStore } from "@/utils/openOutside";
import { navigateTo } from "@/utils/appRouter";
import { ReleaseNotes } from "./ReleaseNotes";
import styles from "./UpdateRequiredPage.module.css";

/**
 * The server no longer accepts this version. People who can't update can still switch to another server, or sign out.
 */
export const UpdateRequiredPage = () => {
  const { deviceInfo, login, update } = useServices();
  // The page is routed as `/login/updateRequired` as well as `/updateRequired`, so it must also
  // work with nobody signed in. The sign-out button is then left out.
  const isSignedIn = useLogin((state) => state.userLoaded);
  const { latest, notes, storeLink } = useStore(update.state, (state) => state.release);
  const [checking, setChecking] = useState(false);

  // If no update is required any more, the router leaves this page.
  const checkAgain = async () => {
    // Set before the wait, so that the button is busy and changes its label while the check runs.
    setChecking(true);
    // A falsy result means that the check itself failed, not that no update was found.
    if (!(await update.check({ force: true }))) showErrorNotification(S.appUpCheckFailed);
    setChecking(false);
  };

  // `latest` may be missing: the button and the heading of the notes then use texts without a
  // version.
  return (
    <AuthPage
      logo={
        <div className={styles.icon}>
          <KsIconChip icon={UpdateIcon} size={72} />
        </div>
      }
      title={S.updateRequired}
      subtitle={S.appUpRequiredBody(deviceInfo.version)}
    >
      <KsGradientButton
        label={latest ? S.updateTo(latest) : S.update}
        onPressed={() => void openInStore(storeLink)}
      />
      {notes && (
        <section className={styles.notes}>
          <h2>{latest ? S.appUpWhatsNewIn(latest) : S.appUpWhatsNew}</h2>
          <ReleaseNotes html={notes} />
        </section>
      )}
      <KsLine gap={4} wrap align="stretch" justify="center">
        <KsButton look="text" busy={checking} onClick={() => void checkAgain()}>
          {checking ? S.appUpChecking : S.appUpCheckAgain}
        </KsButton>
        <KsButton look="text" icon={QrIcon} onClick={() => navigateTo("/qrCodeScan")}>
          {S.scanQrCode}
        </KsButton>
        {isSignedIn && (
          <KsButton look="text" onClick={() => void login.signOut()}>
            {S.logout}
          </KsButton>
        )}
      </KsLine>
    </AuthPage>
  );
};
