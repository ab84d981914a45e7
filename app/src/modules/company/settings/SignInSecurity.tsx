/*
 * Holds the switch that requires two-step sign-in of the company, and a row that leads to the
 * user's own. Flipping the switch runs one action, which confirms where needed, shows the new
 * value at once, sends it and names the security data for a reload.
 */
import OffIcon from "~icons/material-symbols/shield-outline-rounded";
import OnIcon from "~icons/material-symbols/verified-user-outline-rounded";
import { Ks, ksConfirm, KsGroup, KsNote, KsRow, KsSwitchTile } from "@/config/themes";
import type { ChangeableLoad } from "@/core/data/Load";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { whyActionFailed } from "../companyWhy";
import type { CompanySecurity } from "./CompanyProfile";

interface Props extends Pick<ChangeableLoad<CompanySecurity>, "showAtOnce"> {
  security: CompanySecurity;
}

/**
 * The order counts: a requirement that is already on comes before availability. The hint to set it
 * up first is left for an editor whose own two-step sign-in is off.
 */
const hint = ({ require2fa, available, canEdit, meEnabled }: CompanySecurity) => {
  if (require2fa) return S.cgCodeToo;
  if (!available) return S.cgNotAvailable;
  return canEdit && !meEnabled ? S.cgSetupFirst : S.cgCodeToo;
};

/** Whether the company requires two-step sign-in, and a link to the user's own. */
export const SignInSecurity = ({ security, showAtOnce }: Props) => {
  const { require2fa, available, canEdit, meEnabled } = security;
  const requirement = useAction({
    idOf: String,
    // Turning it off passes at once, since the first half is already true. Only turning it on
    // waits for an answer.
    confirm: async (isRequired: boolean) =>
      !isRequired ||
      ksConfirm({ title: S.cgRequireTitle, message: S.cgRequireMsg, confirmLabel: S.cgRequireBtn }),
    // Replaces require2fa alone and keeps the other flags as they were loaded.
    atOnce: (isRequired) => showAtOnce((now) => ({ ...now, require2fa: isRequired })),
    run: (isRequired, { backend }) => CompanyApi.setRequire2fa(backend, isRequired),
    done: (_, isRequired) => (isRequired ? S.cgRequired : S.cgNotRequired),
    failed: whyActionFailed,
    reloads: [companyKeys.security],
  });

  // The switch has a handler only for somebody who can edit. It also works while the feature is
  // unavailable if the requirement is on, so that it can still be turned off.
  return (
    <>
      <KsGroup title={S.cgSecurity}>
        <KsSwitchTile
          title={S.cgRequireAll}
          subtitle={hint(security)}
          value={require2fa}
          onChanged={canEdit && (available || require2fa) ? (on) => void requirement.run(on) : undefined}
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
