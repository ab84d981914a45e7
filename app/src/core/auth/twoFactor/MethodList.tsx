import type { TwoFaProviderType } from "@kestrin/client";
import { useQueryClient } from "@tanstack/react-query";
import ShieldIcon from "~icons/material-symbols/shield-lock-outline-rounded";
import {
  KsCard,
  KsEmptyState,
  KsIconChip,
  KsSkeletonList,
  KsSwitchTile,
  ksConfirm,
  showErrorNotification,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { factorProblem } from "../authWording";
import { AuthPage } from "../pages/AuthPage";
import { useTask } from "../useTask";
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
  const queries = useQueryClient();
  const { data: methods, error, refetch } = useTwoFactorSettings();
  const { run } = useTask();

  const deactivate = (type: TwoFaProviderType) =>
    run(async () => {
      const sure = await ksConfirm({
        title: S.areYouSureYouWantToDeactivate(wordingOf(type).name),
        message: S.thisWillMakeYourAccountLessSecure,
        confirmLabel: S.yesDeactivate,
        danger: true,
      });
      if (!sure) return;
      // The switch goes on showing what is true.
      await client
        .getTwoFactorAuthService()
        .deleteTwoFaAccountConfig(type)
        .catch((error: unknown) => showErrorNotification(factorProblem(error)));
      await queries.invalidateQueries({ queryKey: ["twoFactor", "account"] });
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
                onChanged={() => (isActive ? void deactivate(type) : onSetUp(type))}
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
