import type { TwoFaProviderType } from "@kestrin/client";
import { KsCard, KsIconChip, KsListTile } from "@/config/themes";
import { wordingOf } from "./providers";

interface Props {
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
