/*
 * Sets up backup codes: it has new ones made, shows them for people to store, and saves the
 * configuration when they confirm. Downloading them is optional and separate from the
 * confirmation, so the codes can also be written down.
 */
import DownloadIcon from "~icons/material-symbols/download-rounded";
import {
  KsButton,
  KsCard,
  KsFormProblem,
  KsGradientButton,
  KsSkeleton,
  showErrorNotification,
} from "@/config/themes";
import { S } from "@/generated/S";
import { saveBackupCodes } from "@/platform/files/saveBackupCodes";
import { useForm } from "@/widgets/form/useForm";
import { Loaded } from "@/widgets/page/Loaded";
import { factorProblem } from "../authWording";
import { AuthPage } from "../pages/AuthPage";
import styles from "../pages/form.module.css";
import { wordingOf } from "./providers";
import type { SetUpProps } from "./SetUpProps";
import { useNewConfig } from "./useNewConfig";

/** The codes become valid only once people have confirmed that they stored them. */
export const SetUpBackupCodes = ({ onBack, onDone, otherWay }: SetUpProps) => {
  // Holds the configuration with the codes. The same object is shown and later saved, so the codes
  // that become valid are the ones people saw.
  const made = useNewConfig("BACKUP_CODE");
  const { saving, problem, save } = useForm({
    about: ["backup codes"],
    fleeting: true,
    blank: {},
    // `made.data` is there by now, because the button that saves is only rendered inside `Loaded`.
    // No code is passed for verification, and `onDone` runs only after the server has accepted.
    save: (_, { client }) =>
      client.getTwoFactorAuthService().verifyAndSaveTwoFaAccountConfig(made.data!).then(onDone),
    failed: (error) => factorProblem(error),
  });

  // The other way stays outside `Loaded`, so people can still choose it while the codes are
  // loading or when that fails. The downloaded text has one code per line, and a failed download
  // shows a notification without affecting the confirmation.
  return (
    <AuthPage title={wordingOf("BACKUP_CODE").name} subtitle={S.tfCodesBody} onBack={onBack}>
      <Loaded load={made} skeleton={<KsSkeleton height={180} />} why={factorProblem}>
        {({ codes }) => (
          <>
            <KsCard>
              <ul className={styles.codes}>
                {codes.map((code) => (
                  <li key={code}>{code}</li>
                ))}
              </ul>
            </KsCard>
            <KsFormProblem text={problem} />
            <div className={styles.form}>
              <KsButton
                look="outlined"
                icon={DownloadIcon}
                onClick={() =>
                  void saveBackupCodes(codes.join("\n")).catch(() => showErrorNotification(S.wvSaveFailed))
                }
              >
                {S.rstDownloadTxt}
              </KsButton>
              <KsGradientButton label={S.tfSaved} busy={saving} onPressed={() => void save()} />
            </div>
          </>
        )}
      </Loaded>
      {otherWay}
    </AuthPage>
  );
};
