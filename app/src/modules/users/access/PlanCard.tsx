/*
 * Sets the tier of a user and the day on which their rights expire. The two are independent: a
 * tier replaces the grants and AI limits but keeps the expiry, and a new date leaves the grants
 * alone. Which tier is pressed follows from the grants and not from the stored `tier`, so edits in
 * the other cards can leave none pressed.
 */
import ExpiredIcon from "~icons/material-symbols/event-busy-outline-rounded";
import PlanIcon from "~icons/material-symbols/workspace-premium-outline-rounded";
import { Ks, KsDateField, KsNote, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { dayOf } from "@/utils/days";
import { KestrinPermissions } from "@/utils/permissions";
import { useNow } from "@/utils/useNow";
import { SectionCard } from "@/widgets/cards/SectionCard";
import { applyAccessTier, detectAccessTier } from "../PermissionMap";
import { accessTiers } from "../presets";
import { tierBadge } from "../userWording";
import styles from "./access.module.css";
import type { Editing } from "./GrantSwitches";

/**
 * Takes a second off the start of the next day, so that the chosen day still counts: 5 May runs
 * until 23:59:59.
 */
const lastSecondOf = (day: Date) => dayOf(day, 1) - 1000;

export const PlanCard = ({ map, onChange }: Editing) => {
  const now = useNow("minute");
  const detected = detectAccessTier(map);
  // A time in milliseconds, or undefined if the rights don't expire. Clearing the field sets
  // undefined, and `withoutUnset` then leaves the key out of the record.
  const { expiry } = map;
  // 1 January ten years on: during 2030, the field goes up to 1 January 2040. The `latest` in the
  // handlers below is something else, the map at the time of the edit.
  const latest = new Date(new Date(now).getFullYear() + 10, 0, 1).getTime();
  return (
    <SectionCard
      title={S.uacPlan}
      icon={PlanIcon}
      trailing={<KsStatusPill {...tierBadge(map)} />}
      hint={S.uacPlanHint}
    >
      <div className={styles.tiers}>
        {accessTiers.map((tier) => (
          <button
            key={tier.key}
            type="button"
            className={styles.tier}
            aria-pressed={tier === detected}
            onClick={() => onChange((latest) => applyAccessTier(latest, tier))}
          >
            <strong>{tier.label()}</strong>
            <span className={styles.hint}>{tier.description()}</span>
          </button>
        ))}
      </div>
      <KsDateField
        label={S.uacExpires}
        helper={expiry === undefined ? S.devNever : undefined}
        value={expiry}
        // Includes a stored day outside the usual range, which must not block the save.
        min={Math.min(now, expiry ?? now)}
        max={Math.max(latest, expiry ?? latest)}
        onChange={(day) => onChange((latest) => ({ ...latest, expiry: lastSecondOf(day) }))}
        onClear={() => onChange((latest) => ({ ...latest, expiry: undefined }))}
      />
      {KestrinPermissions.isExpired(map) && (
        <KsNote text={S.uacExpired} icon={ExpiredIcon} color={Ks.palette.danger} boxed />
      )}
    </SectionCard>
  );
};
