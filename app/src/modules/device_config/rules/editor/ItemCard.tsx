/*
 * Shows one item of a rule as a sentence, with a button to remove it and, while it is open, its
 * fields. The kind is found by the item's type code and decides the icon, the wording and the
 * fields. Only the open state lives here: the values belong to the draft, and changes go up
 * through onSet and onRemove.
 */
import type { JsonObject } from "@kestrin/client";
import { useRef, useState } from "react";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import UnknownIcon from "~icons/material-symbols/help-outline-rounded";
import OpenIcon from "~icons/material-symbols/keyboard-arrow-down-rounded";
import { fieldsAreValid, KsIconButton, KsIconChip } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import { cfgInt } from "../../frame/values";
import type { ItemKind } from "../kinds/ItemKind";
import type { RuleItem } from "../Rule";
import { itemSentence } from "../ruleWording";
import type { Sources } from "../sources";
import styles from "./editor.module.css";
import { ItemFields } from "./ItemFields";

interface Props {
  item: RuleItem;
  kinds: readonly ItemKind[];
  color: string;
  sources: Sources;
  joiner: string | undefined;
  /**
   * The same function serves all the cards of a section, so it needs the row. `changed` holds only
   * the members to replace.
   */
  onSet: (row: number, changed: JsonObject) => void;
  onRemove: (row: number) => void;
}

/** A condition or an action as a line of the rule's sentence. A tap opens its fields. */
export const ItemCard = memo(function ItemCard({
  item,
  kinds,
  sources,
  color,
  joiner,
  onSet,
  onRemove,
}: Props) {
  const { row, values, isNew = false } = item;
  const card = useRef<HTMLFieldSetElement>(null);
  // Only the first render looks at isNew: an item just added starts open, and one read from the
  // device starts closed.
  const [isOpen, setOpen] = useState(isNew);
  // Stays undefined for a type that isn't among the kinds. Such an item is still listed with the
  // unknown icon and can be removed, but its button is disabled and it gets no fields, so nothing
  // here can change its values.
  const kind = kinds.find(({ code }) => code === cfgInt(values["type"]));
  const { subject, says } = itemSentence(kind, values, sources);
  const toggle = () => {
    // A wrong number must not be folded out of sight.
    if (card.current && fieldsAreValid(card.current)) setOpen(!isOpen);
  };
  return (
    <fieldset ref={card} className={styles.item} aria-label={kind?.label ?? subject}>
      {joiner && <span className={styles.joiner}>{joiner}</span>}
      <div className={styles.line}>
        <button
          type="button"
          className={styles.sentence}
          aria-expanded={isOpen}
          disabled={!kind}
          onClick={toggle}
        >
          <KsIconChip icon={kind?.icon ?? UnknownIcon} color={color} size={36} />
          <span className={styles.words}>
            <bdi>{subject}</bdi> <strong dir="auto">{says}</strong>
            {kind && !subject.startsWith(kind.noun ?? kind.label) && <small>{kind.label}</small>}
          </span>
          {kind && <OpenIcon className={styles.arrow} />}
        </button>
        <KsIconButton icon={DeleteIcon} label={S.delete} size={20} onClick={() => onRemove(row)} />
      </div>
      {kind && isOpen && (
        <div className={styles.fields}>
          <ItemFields
            kind={kind}
            values={values}
            sources={sources}
            onSet={(changed) => onSet(row, changed)}
          />
        </div>
      )}
    </fieldset>
  );
});
