import OffIcon from "~icons/material-symbols/shield-outline-rounded";
import OnIcon from "~icons/material-symbols/verified-user-outline-rounded";
import { Ks, ksConfirm, KsGroup, KsNote, KsRow, KsSwitchTile } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { useChange } from "../useChange";
import type { CompanySecurity } from "./CompanyProfile";

interface Props {
  security: CompanySecurity;
  onChanged: (security: CompanySecurity) => void;
}

const hint = ({ require2fa, available, canEdit, meEnabled }: CompanySecurity) => {
  if (require2fa) return S.cgCodeToo;
  if (!available) return S.cgNotAvailable;
  return canEdit && !meEnabled ? S.cgSetupFirst : S.cgCodeToo;
};

/** Whether the company requires two-step sign-in, and the way to one's own. */
export const SignInSecurity = ({ security, onChanged }: Props) => {
  const { backend } = useServices();
  const { require2fa, available, canEdit, meEnabled } = security;
  const change = useChange(companyKeys.security);

  const setRequired = async (required: boolean) => {
    const question = { title: S.cgRequireTitle, message: S.cgRequireMsg, confirmLabel: S.cgRequireBtn };
    if (required && !(await ksConfirm(question))) return;
    await change(
      async () => {
        await CompanyApi.setRequire2fa(backend, required);
        onChanged({ ...security, require2fa: required });
      },
      required ? S.cgRequired : S.cgNotRequired,
    );
  };

  return (
    <>
      <KsGroup title={S.cgSecurity}>
        <KsSwitchTile
          title={S.cgRequireAll}
          subtitle={hint(security)}
          value={require2fa}
          onChanged={canEdit && (available || require2fa) ? (on) => void setRequired(on) : undefined}
        />
        <KsRow
          title={S.cgYour2fa}
          subtitle={meEnabled ? S.lnOn : S.lnOff}
          icon={meEnabled ? OnIcon : OffIcon}
          tint={meEnabled ? Ks.palette.success : Ks.palette.warning}
          onTap={() => navigateTo("/twoStep")}
        />
      </KsGroup>
      <KsNote text={S.cgEnforced} />
    </>
  );
};
