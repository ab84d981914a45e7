import RevokeIcon from "~icons/material-symbols/block-outline";
import KeyIcon from "~icons/material-symbols/key-outline-rounded";
import { Ks, KsCard, KsIconButton, KsIconChip, KsParts, KsSpinner, KsStatusPill } from "@/config/themes";
import type { Action } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { useNow } from "@/utils/useNow";
import styles from "./developer.module.css";
import type { ApiKey } from "./DeveloperApi";
import { keyLine } from "./developerWording";

export const KeyCard = ({ apiKey, revoke }: { apiKey: ApiKey; revoke: Action<ApiKey> }) => {
  const now = useNow("minute");
  const isRevoked = apiKey.revokedAt !== undefined;
  return (
    <article aria-label={apiKey.name}>
      <KsCard className={styles.head}>
        <KsIconChip icon={KeyIcon} color={isRevoked ? "var(--ks-text-lo)" : Ks.palette.accent} />
        <div className={styles.words}>
          <h2 className={styles.name}>
            <bdi>{apiKey.name}</bdi>
          </h2>
          <p className={styles.line}>
            <KsParts text={keyLine(apiKey, now)} />
          </p>
        </div>
        {isRevoked ? (
          <KsStatusPill label={S.devRevoked} color={Ks.palette.danger} />
        ) : (
          <span className={styles.control}>
            {revoke.isBusy(apiKey.id) ? (
              <KsSpinner size={18} label={S.ksLoading} />
            ) : (
              <KsIconButton
                icon={RevokeIcon}
                label={S.devRevoke}
                style={{ color: Ks.ink(Ks.palette.danger) }}
                onClick={() => void revoke.run(apiKey)}
              />
            )}
          </span>
        )}
      </KsCard>
    </article>
  );
};
