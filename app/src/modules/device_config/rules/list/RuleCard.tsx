/*
 * Draws one rule as a card: its number, name, counts, an on/off switch and a menu. A tap opens the
 * editor, while a long press and the more button open the same menu. Switch and menu both go
 * through `send`, which hands the command to the `order` action shared by the whole list.
 */
import type { CSSProperties } from "react";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import RunIcon from "~icons/material-symbols/play-arrow-rounded";
import { Ks, KsCard, KsMoreButton, KsParts, KsSwitch, showActionSheet } from "@/config/themes";
import { S } from "@/generated/S";
import card from "../../fields/ConfigCard.module.css";
import type { RuleSummary } from "../Rule";
import type { RuleCommand } from "../RuleApi";
import { ruleCounts, ruleName } from "../ruleWording";
import styles from "./list.module.css";
import type { Rules } from "./useRules";

export function RuleCard({ rule, rules: { order, edit } }: { rule: RuleSummary; rules: Rules }) {
  const name = ruleName(rule);
  const tint = rule.isOn ? Ks.palette.accent : "var(--ks-text-lo)";
  // The rule's id doubles as its slot number, which is what the device is given.
  const send = (command: RuleCommand) => void order.run({ command, slot: rule.id });
  const showMenu = () =>
    void showActionSheet({
      title: name,
      actions: [
        { label: S.difRunNow, icon: RunIcon, color: Ks.palette.success, onSelect: () => send("run") },
        { label: S.difDeleteRule, icon: DeleteIcon, danger: true, onSelect: () => send("delete") },
      ],
    });
  // The ids asked of `order.isBusy` must be spelled as `idOf` in `useRules` builds them, for
  // example `run 3`, or the button never shows as busy. Enabling and disabling are left out here,
  // since the switch itself moves at once.
  return (
    <KsCard withControls label={name} padding={0} onTap={() => edit(rule.id)} onLongPress={showMenu}>
      <div className={styles.rule}>
        <bdi className={card.badge} style={{ "--tint": tint, color: Ks.ink(tint) } as CSSProperties}>
          #{rule.id}
        </bdi>
        <div className={card.texts}>
          <h2>
            <bdi>{name}</bdi>
          </h2>
          <p>
            <bdi>
              <KsParts text={ruleCounts(rule)} />
            </bdi>
          </p>
        </div>
        <KsSwitch
          semanticLabel={name}
          value={rule.isOn}
          onChanged={(on) => send(on ? "enable" : "disable")}
        />
        <KsMoreButton
          label={`${S.a11yMore}: ${name}`}
          busy={order.isBusy(`run ${rule.id}`) || order.isBusy(`delete ${rule.id}`)}
          onPressed={showMenu}
        />
      </div>
    </KsCard>
  );
}
