/*
 * Asks for the second factor during a sign-in. The choice lives in the address and not in state:
 * `chosenIn` matches the query against the loaded providers, and a match shows the field for the
 * code. Without a match the list shows, and a choice there rewrites the address, which leads to
 * the code on the next render.
 */
import type { TwoFaProviderInfo, TwoFaProviderType } from "@kestrin/client";
import { useSearchParams } from "react-router";
import { KsButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { AuthPage } from "../pages/AuthPage";
import { EnterCode } from "./EnterCode";
import { LoadedProviders, ProviderList } from "./ProviderList";
import { providerIn } from "./providers";
import { useLeaveSignIn } from "./useLeaveSignIn";

/** The provider in the address, or else the user's default one, unless people want to choose. */
const chosenIn = (query: URLSearchParams, providers: readonly TwoFaProviderInfo[]) => {
  const wanted = providerIn(query);
  const isDefault = ({ isDefault }: TwoFaProviderInfo) => isDefault && query.get("skipDefault") !== "true";
  // With SMS as the default and TOTP also on offer, an empty query gives SMS,
  // `selectedProvider=totp` gives TOTP, and `skipDefault=true` alone gives undefined, so the list
  // shows. A wanted provider that the server doesn't offer counts as none.
  return providers.find(({ type }) => type === wanted) ?? providers.find(isDefault);
};

/** The second step of a sign-in. */
export const TwoFactorAuthenticationPage = () => {
  const { client } = useServices();
  const leave = useLeaveSignIn();
  const [query, setQuery] = useSearchParams();
  const load = useLoad({
    key: ["twoFactor", "signIn", client.getAuthUser()?.userId],
    load: () => client.getTwoFactorAuthService().getAvailableLoginTwoFaProviders(),
    once: true,
  });
  const { data } = load;
  const choose = (provider?: TwoFaProviderType) =>
    setQuery(
      (before) => {
        const next = new URLSearchParams(before);
        next.delete("selectedProvider");
        // Without this, "try another way" would lead straight back to the default provider and
        // never to the list.
        next.set("skipDefault", "true");
        if (provider) next.set("selectedProvider", provider);
        return next;
      },
      { replace: true },
    );

  const chosen = data && chosenIn(query, data);
  // The key by type mounts a new view when the provider changes, so nothing typed for one method
  // carries over to the next.
  if (chosen)
    return (
      <EnterCode key={chosen.type} provider={chosen} onBack={leave}>
        {data.length > 1 && (
          <KsButton look="text" onClick={() => choose()}>
            {S.tryAnotherWay}
          </KsButton>
        )}
      </EnterCode>
    );
  return (
    <AuthPage title={S.verifyYourIdentity} subtitle={data?.length ? S.selectWayToVerify : ""} onBack={leave}>
      <LoadedProviders load={load}>
        {(all) => (
          <ProviderList
            providers={all.map(({ type, contact }) => ({ type, note: contact }))}
            onChoose={choose}
          />
        )}
      </LoadedProviders>
    </AuthPage>
  );
};
