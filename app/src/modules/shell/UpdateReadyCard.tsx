/*
 * Shows a card for the release in the update store; one button calls the update service's `later`,
 * the other opens the store link.
 */
import { useStore } from "zustand";
import UpdateIcon from "~icons/material-symbols/system-update-rounded";
import { KsButton, KsCard, KsIconChip, KsLine } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { openInStore } from "@/utils/openOutside";
import styles from "./UpdateReadyCard.module.css";

/** Announces a newer version once. People can postpone it, because this version still works. */
export const UpdateReadyCard = () => {
  const { update } = useServices();
  const { need, release, postponed } = useStore(update.state);
  const { latest, storeLink } = release;
  // `postponed` is compared with `latest` rather than read as a flag: with 2.1 postponed the card
  // hides for 2.1, and a `latest` of 2.2 brings it back. Both buttons and the title need the
  // version and the link, so a missing one hides the card too.
  if (need !== "available" || !latest || !storeLink || postponed === latest) return null;
  return (
    <KsCard>
      <KsLine gap={14}>
        <KsIconChip icon={UpdateIcon} />
        <div>
          <h2 className={styles.title}>{S.appUpAvailable(latest)}</h2>
          <p className={styles.text}>{S.appUpKeeps}</p>
        </div>
      </KsLine>
      <div className={styles.actions}>
        <KsButton look="text" onClick={() => void update.later()}>
          {S.appUpLater}
        </KsButton>
        <KsButton onClick={() => void openInStore(storeLink)}>{S.update}</KsButton>
      </div>
    </KsCard>
  );
};
