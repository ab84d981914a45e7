import type { TwoFaProviderType } from "@kestrin/client";
import ShieldIcon from "~icons/material-symbols/shield-lock-outline-rounded";
import { KsCard, KsEmptyState, KsIconChip, KsSkeletonList, KsSwitchTile, ksConfirm } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { factorProblem } from "../authWording";
import { AuthPage } from "../pages/AuthPage";
import { ProviderList } from "./ProviderList";
import { wordingOf } from "./providers";
import { useTwoFactorSettings } from "./useTwoFactorSettings";

interface Props {
  isForced: boolean;
  onBack: () => void;
  onSetUp: (type: TwoFaProviderType) => void;
}

export const MethodList = ({ isForced, onBack, onSetUp }: Props) => {
  const { client } = useServices();
  const { data: methods, error, refetch } = useTwoFactorSettings();
  const deactivate = useAction({
    confirm: (type: TwoFaProviderType) =>
      ksConfirm({
        title: S.areYouSureYouWantToDeactivate(wordingOf(type).name),
        message: S.thisWillMakeYourAccountLessSecure,
        confirmLabel: S.yesDeactivate,
        danger: true,
      }),
    run: (type) => client.getTwoFactorAuthService().deleteTwoFaAccountConfig(type),
    failed: (error) => factorProblem(error),
    toasts: true,
    oneAtATime: true,
    reloads: [["twoFactor", "account"]],
  });

  return (
    <AuthPage
      title={isForced ? S.setUpAVerificationMethod : S.twofactorAuthentication}
      subtitle={
        isForced
          ? S.rstSelectMethod
          : S.twofactorAuthenticationProtectsYourAccountFromUnauthorizedAccessAllYou
      }
      onBack={onBack}
    >
      {methods?.length === 0 ? (
        <KsEmptyState
          icon={ShieldIcon}
          title={S.no2faProvidersFound}
          message={S.pleaseContactYourSystemAdministrator}
        />
      ) : methods && isForced ? (
        <ProviderList
          providers={methods.map(({ type, isActive }) => ({ type, note: isActive ? S.active : undefined }))}
          onChoose={onSetUp}
        />
      ) : methods ? (
        <KsCard padding={0}>
          {methods.map(({ type, isActive }) => {
            const { icon, name } = wordingOf(type);
            return (
              <KsSwitchTile
                key={type}
                secondary={<KsIconChip icon={icon} color="var(--ks-brand-on-ink)" />}
                title={name}
                subtitle={isActive ? S.active : S.inactive}
                value={isActive}
                onChanged={() => (isActive ? void deactivate.run(type) : onSetUp(type))}
              />
            );
          })}
        </KsCard>
      ) : error ? (
        <LoadFailed message={factorProblem(error)} onRetry={refetch} />
      ) : (
        <KsSkeletonList />
      )}
    </AuthPage>
  );
};
