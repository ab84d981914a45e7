/*
 * Shows one of a rule's three item lists and does the adding, changing and removing for it. Each
 * of these passes a function on the current list to `change`, so the draft stays the only copy.
 * Items are found by their row and not by their position, which shifts when one is removed.
 */
import type { JsonObject } from "@kestrin/client";
import { useMemo, type CSSProperties } from "react";
import AddIcon from "~icons/material-symbols/add-circle-outline-rounded";
import { Ks, KsCard, KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import { useSteady } from "@/utils/useSteady";
import { asRow } from "@/widgets/form/rows";
import { within } from "../../fields/Settings";
import type { RuleItem } from "../Rule";
import { isOffered, type Sources } from "../sources";
import styles from "./editor.module.css";
import { ItemCard } from "./ItemCard";
import { pickKind } from "./pickKind";
import type { RuleSection } from "./ruleSections";
import type { ChangeRule } from "./useRuleEditor";

interface Props extends RuleSection {
  items: readonly RuleItem[];
  sources: Sources;
  change: ChangeRule;
}

/** IF, THEN or ELSE with its items. */
export const ItemSection = memo(function ItemSection({ items, sources, change, ...section }: Props) {
  const { list, label, color, kinds: makeKinds, most, addTitle, joiner, hint } = section;
  // makeKinds is the same module function at each render, so the kinds are built once and the
  // memoized cards keep getting the same array.
  const kinds = useMemo(() => makeKinds(), [makeKinds]);
  const onChange = within(change, list);
  // Merges into the values, so members that have no field survive: { index: 2 } on { type: 9,
  // index: 0, mode: 1 } gives { type: 9, index: 2, mode: 1 }. The other items stay the same
  // objects, which spares their cards a redraw.
  const set = useSteady((row: number, changed: JsonObject) =>
    onChange((all) =>
      all.map((item) => (item.row === row ? { ...item, values: { ...item.values, ...changed } } : item)),
    ),
  );
  const remove = useSteady((row: number) => onChange((all) => all.filter((item) => item.row !== row)));
  const add = async () => {
    // Only new items are limited to what the device has. The cards get the full list of kinds, so
    // an existing item of a kind no longer offered keeps its wording and fields.
    const offered = kinds.filter((kind) => isOffered(sources, kind));
    const kind = await pickKind(addTitle, offered, color);
    if (!kind) return;
    const item = asRow({ values: { type: kind.code, ...kind.startsAs }, isNew: true });
    // The list may have changed while the sheet was open, so the item is added to the list as it
    // is now. isNew makes its card start open.
    onChange((all) => [...all, item]);
  };

  return (
    <KsCard padding={0}>
      <section
        className={styles.section}
        aria-label={label}
        style={{ "--tint": color, "--ink": Ks.ink(color) } as CSSProperties}
      >
        <header>
          <h2>{label}</h2>
          <span dir="ltr">
            {items.length}/{most}
          </span>
          <KsIconButton
            icon={AddIcon}
            label={S.scAdd}
            disabled={items.length >= most}
            onClick={() => void add()}
          />
        </header>
        {hint && items.length === 0 && <p className={styles.hint}>{hint}</p>}
        {items.map((item, at) => (
          <ItemCard
            key={item.row}
            {...{ item, kinds, sources, color }}
            joiner={at > 0 ? joiner : undefined}
            onSet={set}
            onRemove={remove}
          />
        ))}
      </section>
    </KsCard>
  );
});
