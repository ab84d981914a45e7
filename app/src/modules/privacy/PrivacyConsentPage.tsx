/*
 * Shows a summary of the privacy notice with an optional AI checkbox, and sends the user's
 * consent. The page closes through onDone, either after the consent has been stored or once the
 * login state says that the user is no longer loaded. An earlier consent changes the heading and
 * sets the checkbox, while a first-time user starts with AI off.
 */
import { useEffect, useEffectEvent, useState } from "react";
import AgreeIcon from "~icons/material-symbols/check-rounded";
import OutsideIcon from "~icons/material-symbols/open-in-new-rounded";
import { settings } from "@/config/settings";
import {
  KsButton,
  KsCard,
  KsCheckbox,
  KsConstrained,
  KsGradientButton,
  KsGradientHeader,
} from "@/config/themes";
import { useLogin, useServices } from "@/core/context/services";
import { toast, useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { openWebPage } from "@/utils/openOutside";
import type { PrivacyNotice } from "@/utils/services/brand/privacyNotice";
import { PrivacyApi } from "./PrivacyApi";
import styles from "./PrivacyConsentPage.module.css";

interface Props {
  notice: PrivacyNotice;
  /** Called when the user has agreed or signed out. */
  onDone: () => void;
}

/** Asks for consent to the privacy notice. People can only agree or sign out. */
export function PrivacyConsentPage({ notice, onDone }: Props) {
  const { login } = useServices();
  // Read once, when the page first renders. Without an earlier consent the box starts unticked, so
  // AI use has to be chosen.
  const [ai, setAi] = useState(notice.consent?.ai ?? false);
  const agreeing = useAction({
    async run(_, { backend }) {
      // Must finish before onDone. If the post fails, the next line is skipped, the page stays
      // with the checkbox as it was, and a toast tells of the failure.
      await PrivacyApi.consent(backend, ai);
      onDone();
    },
    failed: S.cmSomethingWrong,
    tell: toast,
  });
  // While the consent is on its way, the checkbox and the sign-out button are disabled, so the
  // choice on screen stays the one that was sent.
  const isAgreeing = agreeing.isBusy();

  // The session may end while the page is open.
  const isSignedIn = useLogin((state) => state.userLoaded);
  // Lets the effect below call the latest onDone without depending on it. As a dependency, a
  // callback that is new on each render would run the effect again each time.
  const leave = useEffectEvent(onDone);
  // This is also how signing out leaves the page: the button only calls signOut, and onDone
  // follows when userLoaded turns false. It runs on mount too, so a page opened without a loaded
  // user leaves at once.
  useEffect(() => {
    if (!isSignedIn) leave();
  }, [isSignedIn]);

  const path = `${S.more} › ${S.ksPrivacy}`;
  // Pairs of heading and body. The heading serves as the React key, so no two may be alike. An
  // empty contact in the notice falls back to the one in the settings.
  const paragraphs = [
    [S.pcsCollectHead, S.pcsCollect],
    [S.pcsWhyHead, S.pcsWhy],
    [S.pcsWhoHead, S.pcsWho],
    [S.pcsRightsHead, S.pcsRights(path, notice.contact || settings.privacyContact, notice.responseDays)],
  ];

  return (
    <>
      <KsGradientHeader
        showBack={false}
        title={notice.consent ? S.pcsChanged : S.pcsHowUses}
        subtitle={notice.consent ? S.pcsAgreeAgain : S.pcsBeforeStart}
        trailing={
          <KsButton
            look="text"
            className={styles.signOut}
            disabled={isAgreeing}
            onClick={() => void login.signOut()}
          >
            {S.tfSignOut}
          </KsButton>
        }
      />
      <KsConstrained>
        <div className={styles.content} tabIndex={-1} data-autofocus>
          <KsCard>
            <div className={styles.texts}>
              {paragraphs.map(([head, body]) => (
                <p key={head} dir="auto">
                  <strong>{head}</strong> {body}
                </p>
              ))}
              {settings.privacyNoticeUrl && (
                <KsButton
                  look="text"
                  icon={OutsideIcon}
                  onClick={() => void openWebPage(settings.privacyNoticeUrl)}
                >
                  {S.pcsReadFull}
                </KsButton>
              )}
            </div>
          </KsCard>
          <KsCard>
            <KsCheckbox
              label={S.pcsUseAi}
              helper={S.pcsUseAiBody(path)}
              checked={ai}
              disabled={isAgreeing}
              onChange={setAi}
            />
          </KsCard>
          <KsGradientButton
            label={isAgreeing ? S.pcsSaving : S.pcsAgree}
            icon={AgreeIcon}
            busy={isAgreeing}
            onPressed={() => void agreeing.run()}
          />
          <p className={styles.version}>{S.pcsNoticeVersion(notice.version)}</p>
        </div>
      </KsConstrained>
    </>
  );
}
