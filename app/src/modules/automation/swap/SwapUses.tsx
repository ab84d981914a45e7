import SceneIcon from "~icons/material-symbols/auto-awesome-motion-outline-rounded";
import AutomationIcon from "~icons/material-symbols/auto-mode-rounded";
import { Ks, KsIconChip, KsNote, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./swap.module.css";
import { SwapPlan, type SwapItem } from "./swapDevice";

interface Props {
  plan: SwapPlan;
  /** The names of the two devices. */
  old: string;
  next: string;
}

const rows = (items: readonly SwapItem[], kind: string, icon: Icon) =>
  items.map(({ name, places }, place) => (
    // oxlint-disable-next-line react/no-array-index-key -- two may have the same name
    <li key={place} className={styles.use}>
      <KsIconChip icon={icon} color={Ks.palette.violet} size={36} />
      <span className={styles.texts}>
        <bdi>{name}</bdi> <small>{`${kind}, ${places === 1 ? S.swOnePlace : S.swPlaces(places)}`}</small>
      </span>
    </li>
  ));

/** What a swap would change. This serves as the confirmation: no dialog follows. */
export const SwapUses = ({ plan, old, next }: Props) =>
  SwapPlan.isEmpty(plan) ? (
    <p className={styles.nothing}>
      <strong>{S.swNothing(old)}</strong> {S.swNothingBody}
    </p>
  ) : (
    <div className={styles.outcome}>
      {/* At the top, because the button is always in view, and the end of a long list isn't. */}
      <KsNote
        boxed
        color={Ks.palette.warning}
        text={plan.automations.length > 0 ? `${S.swMatch(next)} ${S.swHistory}` : S.swMatch(next)}
      />
      <h3>{S.swUsedIn(old)}</h3>
      <ul>
        {rows(plan.automations, S.swAutomation, AutomationIcon)}
        {rows(plan.scenes, S.swScene, SceneIcon)}
      </ul>
    </div>
  );
