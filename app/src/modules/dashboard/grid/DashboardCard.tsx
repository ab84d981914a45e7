/*
 * Draws one dashboard as a card: cover with badges, name, and one line of detail. Everything comes
 * from the Card that the grid passes in, apart from the current time. A tap opens the dashboard,
 * while a long press and the button at the foot lead to the same menu.
 */
import PinIcon from "~icons/material-symbols/keep-rounded";
import PublicIcon from "~icons/material-symbols/public";
import { KsCard, KsMoreButton, KsParts } from "@/config/themes";
import { S } from "@/generated/S";
import { agoText } from "@/utils/format";
import { memo } from "@/utils/locale/memo";
import { useNow } from "@/utils/useNow";
import { DashboardCover } from "../choices/DashboardCover";
import type { Card } from "../cards";
import styles from "./DashboardCard.module.css";

interface Props {
  card: Card;
  isBusy: boolean;
  onOpen: (card: Card) => void;
  onMenu: (card: Card) => void;
}

/**
 * Memoised, so the handlers must keep their identity between renders; they take the card as an
 * argument, which lets all cards share one pair.
 */
export const DashboardCard = memo(function DashboardCard({ card, isBusy, onOpen, onMenu }: Props) {
  const { dashboard, choice, name } = card;
  const showMenu = () => onMenu(card);
  const now = useNow();
  // Compared with undefined and not tested for truth, because 0 is a number too and would be lost.
  const opened = choice.lastOpened === undefined ? undefined : agoText(choice.lastOpened, now);
  // Tags win over the time of the last opening: ["Cold", "Hall"] gives "Cold · Hall". With
  // neither, this is undefined and the line is left out.
  const detail = choice.tags.length > 0 ? choice.tags.join(" · ") : opened;
  return (
    <KsCard
      className={styles.card}
      padding={0}
      label={name}
      onTap={() => onOpen(card)}
      onLongPress={showMenu}
      withControls
    >
      <div className={styles.cover}>
        <DashboardCover {...{ dashboard, choice, isBusy }} />
        <div className={styles.badges}>
          {choice.pinned && (
            <span className={styles.badge}>
              <PinIcon aria-label={S.dshPinned} />
            </span>
          )}
          {dashboard.publicId && (
            <span className={styles.badge}>
              <PublicIcon />
              <span>{S.dshPublic}</span>
            </span>
          )}
          {choice.opensAs === "own" && (
            <span className={styles.badge}>
              <span>{S.dshOwnBadge}</span>
            </span>
          )}
        </div>
      </div>
      <div className={styles.foot}>
        <div className={styles.texts}>
          <p className={styles.name} dir="auto">
            {name}
          </p>
          {detail && (
            <p className={styles.detail} dir="auto">
              <KsParts text={detail} />
            </p>
          )}
        </div>
        <KsMoreButton label={`${S.a11yMore}: ${name}`} aria-haspopup="dialog" onPressed={showMenu} />
      </div>
    </KsCard>
  );
});
