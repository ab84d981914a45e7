/*
 * Edits the steps of a policy without keeping them: a change, a removal or an addition builds a
 * new array for onChange, and the caller has to pass it back as tiers. The buttons neither remove
 * the last remaining step nor add one beyond mostTiers.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import RemoveIcon from "~icons/material-symbols/do-not-disturb-on-outline-rounded";
import { KsButton, KsIconButton, KsNumberField, KsStack, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import type { Tier } from "./Policy";
import { mostTiers, nextTier } from "./policyDraft";
import styles from "./TierFields.module.css";

interface Props {
  tiers: readonly Tier[];
  onChange: (tiers: readonly Tier[]) => void;
}

/** The steps of a policy, a line each. Minutes that are left empty are -1, which no save lets pass. */
export const TierFields = ({ tiers, onChange }: Props) => {
  // The step is found by identity, so it has to be an object from the present tiers. For a stale
  // one indexOf gives -1, and with(-1) replaces the last step.
  const change = (tier: Tier, part: Partial<Tier>) =>
    onChange(tiers.with(tiers.indexOf(tier), { ...tier, ...part }));
  // The key is row and not place: when the first of three steps is removed, the second is labelled
  // as step 1 but keeps its own fields and focus.
  return (
    <KsStack as="section" gap={14}>
      <div>
        <h3 className={styles.title}>{S.escTiers}</h3>
        <p className={styles.hint}>{S.escTiersHint}</p>
      </div>
      {tiers.map((tier, place) => (
        <fieldset key={tier.row} className={styles.tier} aria-label={S.escStep(place + 1)}>
          <KsNumberField
            label={S.escAfter}
            whole
            min={0}
            value={tier.afterMin < 0 ? undefined : tier.afterMin}
            onChange={(afterMin = -1) => change(tier, { afterMin })}
          />
          <KsTextField label={S.aeTitle} value={tier.title} onChange={(title) => change(tier, { title })} />
          <KsIconButton
            className={styles.remove}
            icon={RemoveIcon}
            label={S.escRemoveTier}
            disabled={tiers.length === 1}
            onClick={() => onChange(tiers.filter((other) => other !== tier))}
          />
        </fieldset>
      ))}
      <KsButton
        look="outlined"
        icon={AddIcon}
        disabled={tiers.length >= mostTiers}
        onClick={() => onChange([...tiers, nextTier(tiers)])}
      >
        {S.escAddTier}
      </KsButton>
    </KsStack>
  );
};
