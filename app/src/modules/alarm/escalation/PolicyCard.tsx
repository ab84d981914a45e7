/*
 * Shows one policy with its state, a summary and its steps in order. The editable flag decides
 * what can be done: with it there are a switch, an edit button and a delete button, without it at
 * most a pill that says the policy is off. The card keeps no state of its own and reports taps
 * through the actions and the callback it is given.
 */
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import { Ks, KsButton, KsCard, KsLine, KsParts, KsSpinner, KsStatusPill, KsSwitch } from "@/config/themes";
import type { Action } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { escAfterChip, escColor, policyLine, whoText, type SiteNames } from "./escalationWording";
import type { Policy } from "./Policy";
import styles from "./PolicyCard.module.css";

interface Props {
  policy: Policy;
  siteNames: SiteNames;
  /**
   * Run with the whole policy, but asked by its id whether it is busy. The same holds for remove.
   */
  toggle: Action<Policy>;
  remove: Action<Policy>;
  onEdit: () => void;
}

export const PolicyCard = ({ policy, siteNames, toggle, remove, onEdit }: Props) => {
  // tiers is undefined if the stored steps couldn't be read. The list is then empty, but the
  // switch and the buttons don't depend on it.
  const { id, name, enabled, editable, tiers } = policy;
  // Each bdi keeps a name or title in a right-to-left script from reordering the text around it. A
  // step's severity is taken from stored, since Tier has no field for it.
  return (
    <article aria-label={name}>
      <KsCard className={styles.card}>
        <KsLine wrap justify="end" className={styles.head}>
          <h3 className={styles.name}>
            <bdi>{name}</bdi>
          </h3>
          {policy.isSystemTemplate && <KsStatusPill label={S.escFromBrand} color={Ks.palette.accent} />}
          {toggle.isBusy(id) && <KsSpinner size={16} label={S.ksLoading} />}
          {editable ? (
            <KsSwitch semanticLabel={name} value={enabled} onChanged={() => void toggle.run(policy)} />
          ) : (
            !enabled && <KsStatusPill label={S.lnOff} color="var(--ks-text-lo)" />
          )}
        </KsLine>
        <p className={styles.summary}>
          <bdi>
            <KsParts text={policyLine(policy, siteNames)} />
          </bdi>
        </p>
        <ol className={styles.tiers}>
          {tiers?.map((tier) => (
            <li key={tier.row}>
              <KsStatusPill label={escAfterChip(tier.afterMin)} color={escColor(tier.stored["severity"])} />
              <bdi>
                <KsParts text={S.escTells(tier.title, whoText(tier))} />
              </bdi>
            </li>
          ))}
        </ol>
        {editable && (
          <div className={styles.buttons}>
            <KsButton look="text" icon={EditIcon} onClick={onEdit}>
              {S.edit}
            </KsButton>
            <KsButton
              look="text"
              danger
              icon={DeleteIcon}
              busy={remove.isBusy(id)}
              onClick={() => void remove.run(policy)}
            >
              {S.delete}
            </KsButton>
          </div>
        )}
      </KsCard>
    </article>
  );
};
