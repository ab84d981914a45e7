/*
 * Takes people through connecting an authenticator app: the key as text and as a QR code, then a
 * field for the first code that the app shows. `useNewConfig` loads the config or finds the key
 * still under way, and the same config goes back to the server along with the code. The kept key
 * is given up and `onDone` called only once the server has accepted both.
 */
import { KsCopyButton, KsSkeleton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { forgetKey } from "@/utils/services/storage/keyUnderWay";
import { Loaded } from "@/widgets/page/Loaded";
import { QrCode } from "@/widgets/QrCode";
import { factorProblem } from "../authWording";
import { AuthPage } from "../pages/AuthPage";
import styles from "../pages/form.module.css";
import { CodeForm } from "./CodeForm";
import { wordingOf } from "./providers";
import type { SetUpProps } from "./SetUpProps";
import { useNewConfig } from "./useNewConfig";

/**
 * A secret of ABCDEFGHIJ is drawn below as "ABCD EFGH IJ" and labelled with its length, 10, while
 * the copy button gets it without the spaces. An address that can't be parsed gives an empty text,
 * not an error.
 */
const keyOf = ({ authUrl }: { authUrl: string }) => URL.parse(authUrl)?.searchParams.get("secret") ?? "";

/** The authenticator app receives a key, and proves that with a code. */
export const SetUpTotp = ({ onBack, onDone, otherWay }: SetUpProps) => {
  const { client, unfinished } = useServices();
  const made = useNewConfig("TOTP");
  return (
    <AuthPage
      title={wordingOf("TOTP").name}
      subtitle={S.copy32digitsKeyToYourAuthenticationAppOrScanQrcode}
      onBack={onBack}
    >
      <Loaded load={made} skeleton={<KsSkeleton height={260} />} why={factorProblem}>
        {(config) => (
          <>
            <div className={styles.key}>
              <code aria-label={S.digitsCode(keyOf(config).length)}>
                {keyOf(config)
                  .match(/.{1,4}/g)
                  ?.join(" ")}
              </code>
              <KsCopyButton text={keyOf(config)} />
            </div>
            <QrCode text={config.authUrl} label={wordingOf("TOTP").name} />
            <div className={styles.form}>
              <p className={styles.step}>{S.enter6digitsKeyFromYourAppHere}</p>
              <CodeForm
                provider="TOTP"
                label={S.digitsCode(6)}
                autoFocus={false}
                check={async (code) => {
                  // A copy, so the loaded config stays as it was for another try after a wrong
                  // code.
                  const chosen = { ...config, useByDefault: true };
                  await client.getTwoFactorAuthService().verifyAndSaveTwoFaAccountConfig(chosen, code);
                  // Must come after the await: a refused code throws there, so the key is kept and
                  // the next opening offers the same one that the app already holds.
                  forgetKey(unfinished, "platform");
                  onDone();
                }}
              />
            </div>
          </>
        )}
      </Loaded>
      {otherWay}
    </AuthPage>
  );
};
