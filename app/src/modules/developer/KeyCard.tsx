/*
 * Shows one API key as a card, with its prefix and last use, and lets people revoke it. The card
 * holds no state: whether the key is revoked comes from the list, and whether it is busy from the
 * shared action, looked up by the key's id.
 */
import RevokeIcon from "~icons/material-symbols/block-outline";
import KeyIcon from "~icons/material-symbols/key-outline-rounded";
import { Ks, KsIconButton, KsStatusPill } from "@/config/themes";
import type { Action } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { useTimeText } from "@/utils/useNow";
import { ItemCard } from "@/widgets/cards/ItemCard";
import type { ApiKey } from "./DeveloperApi";
import { keyLine } from "./developerWording";

export const KeyCard = ({ apiKey, revoke }: { apiKey: ApiKey; revoke: Action<ApiKey> }) => {
  // The revocation time is the sign, as there is no separate flag. A revoked key stays visible in
  // grey, with a pill in place of the button, so it can't be revoked again here.
  const isRevoked = apiKey.revokedAt !== undefined;
  return (
    <ItemCard
      icon={KeyIcon}
      color={isRevoked ? "var(--ks-text-lo)" : Ks.palette.accent}
      title={apiKey.name}
      line={useTimeText((now) => keyLine(apiKey, now))}
      busy={revoke.isBusy(apiKey.id)}
      trailing={
        isRevoked ? (
          <KsStatusPill label={S.devRevoked} color={Ks.palette.danger} />
        ) : (
          <KsIconButton
            icon={RevokeIcon}
            label={S.devRevoke}
            style={{ color: Ks.ink(Ks.palette.danger) }}
            onClick={() => void revoke.run(apiKey)}
          />
        )
      }
    />
  );
};
