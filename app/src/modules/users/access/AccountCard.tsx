/*
 * Offers the switch for signing in and the buttons that resend or copy the activation and delete
 * the user. The card keeps no state: values and actions come in as `account`, which the page
 * creates with `useAccount` and also uses to hold back its own save while an action runs.
 */
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import LinkIcon from "~icons/material-symbols/link-rounded";
import MailIcon from "~icons/material-symbols/mail-outline-rounded";
import AccountIcon from "~icons/material-symbols/manage-accounts-outline-rounded";
import { KsButton, KsSwitchTile } from "@/config/themes";
import { S } from "@/generated/S";
import { SectionCard } from "@/widgets/cards/SectionCard";
import styles from "./access.module.css";
import type { Account } from "./useAccount";

export const AccountCard = ({ account }: { account: Account }) => {
  // Shared by the three buttons, so that one running action disables them all. `as const` keeps
  // the literal type of `look`.
  const button = { look: "outlined", disabled: account.isBusy } as const;
  return (
    <SectionCard title={S.prfAccount} icon={AccountIcon}>
      <div className={styles.switches}>
        <KsSwitchTile
          title={S.uacSignInOn}
          subtitle={S.uacSignInOnHint}
          dense
          value={account.isEnabled}
          onChanged={account.toggleLogin}
        />
      </div>
      <KsButton {...button} icon={MailIcon} onClick={account.resendActivation}>
        {S.uacResend}
      </KsButton>
      <KsButton {...button} icon={LinkIcon} onClick={account.copyActivationLink}>
        {S.uacCopyLink}
      </KsButton>
      <KsButton {...button} icon={DeleteIcon} danger onClick={account.remove}>
        {S.uacDeleteUser}
      </KsButton>
    </SectionCard>
  );
};
