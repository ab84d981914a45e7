/*
 * Shows two-factor methods as a list to choose from. `LoadedProviders` wraps such a list while its
 * data is loading, and supplies the wording for a failure and for an empty result, so pages differ
 * only in what they do with the data.
 */
import type { TwoFaProviderType } from "@kestrin/client";
import type { ComponentProps } from "react";
import ShieldIcon from "~icons/material-symbols/shield-lock-outline-rounded";
import { KsCard, KsEmptyState, KsIconChip, KsListTile } from "@/config/themes";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { factorProblem } from "../authWording";
import { wordingOf } from "./providers";

interface Props {
  /**
   * The note appears under the name; without one there is just the name.
   */
  providers: readonly { readonly type: TwoFaProviderType; readonly note?: string | undefined }[];
  onChoose: (provider: TwoFaProviderType) => void;
}

export const ProviderList = ({ providers, onChoose }: Props) => (
  <KsCard padding={0}>
    {providers.map(({ type, note }) => {
      const { icon, name } = wordingOf(type);
      return (
        <KsListTile
          key={type}
          opens
          leading={<KsIconChip icon={icon} color="var(--ks-brand-on-ink)" />}
          title={name}
          subtitle={note}
          onTap={() => onChoose(type)}
        />
      );
    })}
  </KsCard>
);

/**
 * The type parameter ties the loaded data to what `children` receives. Its comma is needed in a
 * TSX file, where `<T>` alone would be read as a tag.
 */
export const LoadedProviders = <T,>(props: Pick<ComponentProps<typeof Loaded<T>>, "load" | "children">) => (
  <Loaded
    {...props}
    why={factorProblem}
    empty={
      <KsEmptyState
        icon={ShieldIcon}
        title={S.no2faProvidersFound}
        message={S.pleaseContactYourSystemAdministrator}
      />
    }
  />
);
