/*
 * Lists the methods of two-factor authentication, in one of two forms. When people are forced to
 * set one up, it is a plain list to choose from, and nothing can be turned off. Otherwise each
 * method has a switch: turning it on leads to `onSetUp`, and turning it off deletes its
 * configuration after a confirmation. The switches show what the loaded settings say, not a state
 * of their own.
 */
import type { TwoFaProviderType } from "@kestrin/client";
import { KsCard, KsIconChip, KsSwitchTile, ksConfirmLoss } from "@/config/themes";
import { toast, useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { factorProblem } from "../authWording";
import { AuthPage } from "../pages/AuthPage";
import { LoadedProviders, ProviderList } from "./ProviderList";
import { wordingOf } from "./providers";
import { useTwoFactorSettings } from "./useTwoFactorSettings";

interface Props {
  isForced: boolean;
  onBack: () => void;
  onSetUp: (type: TwoFaProviderType) => void;
}

export const MethodList = ({ isForced, onBack, onSetUp }: Props) => {
  const methods = useTwoFactorSettings();
  const deactivate = useAction({
    // The argument of `run` passes through here first, so the question can name the method.
    confirm: (type: TwoFaProviderType) =>
      ksConfirmLoss(
        S.areYouSureYouWantToDeactivate(wordingOf(type).name),
        S.thisWillMakeYourAccountLessSecure,
        S.yesDeactivate,
      ),
    // Deletes the configuration on the server. To use the method again, people have to set it up
    // anew.
    run: (type, { client }) => client.getTwoFactorAuthService().deleteTwoFaAccountConfig(type),
    failed: (error) => factorProblem(error),
    tell: toast,
    oneAtATime: true,
    busyUntilReloaded: ["twoFactor", "account"],
  });

  // In the forced form an active method is only marked as such and can still be chosen, so it can
  // be set up again.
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
      <LoadedProviders load={methods}>
        {(all) =>
          isForced ? (
            <ProviderList
              providers={all.map(({ type, isActive }) => ({ type, note: isActive ? S.active : undefined }))}
              onChoose={onSetUp}
            />
          ) : (
            <KsCard padding={0}>
              {all.map(({ type, isActive }) => {
                const { icon, name } = wordingOf(type);
                // While a deactivation is under way no switch responds, not just the one
                // concerned. The switch doesn't move by itself: `value` follows `isActive`, so a
                // declined confirmation leaves it on.
                return (
                  <KsSwitchTile
                    key={type}
                    secondary={<KsIconChip icon={icon} color="var(--ks-brand-on-ink)" />}
                    title={name}
                    subtitle={isActive ? S.active : S.inactive}
                    value={isActive}
                    onChanged={
                      deactivate.isBusy()
                        ? undefined
                        : () => (isActive ? void deactivate.run(type) : onSetUp(type))
                    }
                  />
                );
              })}
            </KsCard>
          )
        }
      </LoadedProviders>
    </AuthPage>
  );
};
