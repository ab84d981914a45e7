/*
 * Edits a user's AI rights in three ways: by a whole plan, by single features and by limits. Each
 * way sends an edit through `onChange`, and the selected plan is then worked out anew from the
 * map. So a single switch or limit can turn a plan into a custom one, and setting it back selects
 * the plan again.
 */
import AiIcon from "~icons/material-symbols/auto-awesome-outline-rounded";
import { Ks, KsChip, KsChipRow, KsFieldRow, KsNumberField, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { SectionCard } from "@/widgets/cards/SectionCard";
import { aiDefs } from "../permDefs";
import { aiLimit, applyAiPlan, detectAiPlan, permOn } from "../PermissionMap";
import { aiPlans, allAiKeys } from "../presets";
import styles from "./access.module.css";
import { GrantSwitches, type Editing } from "./GrantSwitches";

/** Shown while no limits are set, and stored only after an edit. */
const usualLimits = { daily: 50, monthly: 1000 };

export const AiCard = ({ map, onChange }: Editing) => {
  // An element of `aiPlans` itself, which is why the chips can compare by identity.
  const detected = detectAiPlan(map);
  // Counts only the features in `allAiKeys`, so unknown grants in the stored map don't change the
  // number.
  const count = `${allAiKeys.filter((key) => permOn(map, "ai", key)).length}/${allAiKeys.length}`;
  // If no limits are set and people enter 60 per day, `{ daily: 60 }` is stored, while the monthly
  // field goes on showing 1000 without storing it. An emptied field reports undefined, which
  // changes nothing in the map.
  const limitField = (which: keyof typeof usualLimits, label: string) => (
    <KsNumberField
      label={label}
      whole
      value={aiLimit(map, which) ?? usualLimits[which]}
      onChange={(limit) =>
        limit !== undefined &&
        onChange((latest) => ({ ...latest, aiLimits: { ...latest.aiLimits, [which]: limit } }))
      }
    />
  );
  return (
    <SectionCard
      title={S.uacAi}
      icon={AiIcon}
      color={Ks.palette.violet}
      trailing={<KsStatusPill label={count} color={Ks.palette.violet} />}
    >
      <KsChipRow label={S.uacAi} wrap>
        {aiPlans.map((plan) => (
          <KsChip
            key={plan.key}
            check={false}
            selected={plan === detected}
            onTap={() => onChange((latest) => applyAiPlan(latest, plan))}
          >
            {plan.label()}
          </KsChip>
        ))}
        {!detected && (
          <KsChip check={false} selected color={Ks.palette.warning}>
            {S.uacCustom}
          </KsChip>
        )}
      </KsChipRow>
      <GrantSwitches map={map} onChange={onChange} group="ai" defs={aiDefs()} />
      <KsFieldRow>
        {limitField("daily", S.uacPerDay)}
        {limitField("monthly", S.uacPerMonth)}
      </KsFieldRow>
      <p className={styles.hint}>{S.uacLimitsHint}</p>
    </SectionCard>
  );
};
