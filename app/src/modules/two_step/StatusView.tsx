/*
 * Decides from the server's `security` what people can do about two-step sign-in at present. If it
 * is off, they can start the set-up. If it is on, they can make backup codes, where those are
 * offered, or turn it off. The actions come from `twoStep`, and its `busy` blocks all of them
 * while one is running.
 */
import CodesIcon from "~icons/material-symbols/password-rounded";
import OffIcon from "~icons/material-symbols/phonelink-erase-outline-rounded";
import QrIcon from "~icons/material-symbols/qr-code-2-rounded";
import ShieldIcon from "~icons/material-symbols/shield-outline-rounded";
import OnIcon from "~icons/material-symbols/verified-user-outline-rounded";
import { Ks, KsCard, KsGradientButton, KsGroup, KsIconChip, KsLine, KsNote, KsRow } from "@/config/themes";
import { S } from "@/generated/S";
import type { MySecurity } from "@/utils/services/brand/AccountSecurity";
import { authenticatorOffered, backupCodesOffered, hasBackupCodes } from "./SecurityApi";
import styles from "./twoStep.module.css";
import type { TwoStep } from "./useTwoStep";

interface Props {
  twoStep: TwoStep;
  security: MySecurity;
  /**
   * Adds the note that the company requires it, and changes nothing else.
   */
  forced?: boolean;
}

/** Whether it is on, and the actions for that. */
export const StatusView = ({ twoStep: { busy, start, newCodes, turnOff }, security, forced }: Props) => {
  const { enabled, required } = security;
  // Checked before anything else, so without an authenticator on offer neither the set-up nor
  // turning off is shown, even if `enabled` is true.
  if (!authenticatorOffered(security)) return <State title={S.tfNotYet} text={S.tfNotYetBody} />;
  // Rows lose their `onTap` while busy, so a second tap can't start another request. If the
  // company requires two-step sign-in, the row for turning it off stays visible but can't be
  // tapped, and its subtitle says why. With codes already made, the other row speaks of replacing
  // them, because new codes end the old ones.
  return (
    <>
      {forced && <KsNote boxed icon={ShieldIcon} color={Ks.palette.warning} text={S.tfGate} />}
      {enabled ? (
        <>
          <State isOn title={S.lnOn} text={S.tfOnBody} />
          <KsGroup>
            {backupCodesOffered(security) && (
              <KsRow
                icon={CodesIcon}
                title={hasBackupCodes(security) ? S.tfReplaceCodes : S.tfCreateCodes}
                subtitle={hasBackupCodes(security) ? S.tfOldStop : S.tfNoPhone}
                onTap={busy ? undefined : newCodes}
              />
            )}
            <KsRow
              icon={OffIcon}
              title={S.tfTurnOff}
              subtitle={required ? S.tfStaysOn : undefined}
              danger={!required}
              onTap={required || busy ? undefined : turnOff}
            />
          </KsGroup>
        </>
      ) : (
        <>
          <State title={S.lnOff} text={S.tfOffBodyNow} />
          <KsGradientButton
            icon={QrIcon}
            label={busy ? S.tfStarting : S.tfSetUp}
            busy={busy}
            onPressed={start}
          />
        </>
      )}
      <KsNote text={S.tfApps} />
    </>
  );
};

/**
 * Being off and not being offered look alike, with a shield in the warning colour. Only `isOn`
 * brings the success look.
 */
const State = ({ isOn = false, title, text }: { isOn?: boolean; title: string; text: string }) => (
  <KsCard>
    <KsLine gap={12}>
      <KsIconChip
        size={52}
        icon={isOn ? OnIcon : ShieldIcon}
        color={isOn ? Ks.palette.success : Ks.palette.warning}
      />
      <div>
        <h2 className={styles.title}>{title}</h2>
        <p className={styles.text}>{text}</p>
      </div>
    </KsLine>
  </KsCard>
);
