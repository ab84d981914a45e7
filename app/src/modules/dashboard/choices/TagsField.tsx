/*
 * Edits a list of tags that its parent owns, together with the text of a tag still being typed.
 * Button, Enter key and suggestions all add through withTag, which PersonalizeSheet also calls on
 * saving, so the same rule against duplicates holds on each path.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import { KsChip, KsChipRow, KsIconButton, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./fields.module.css";

interface Props {
  value: readonly string[];
  /** Suggestions, added with one tap. */
  known: readonly string[];
  onChange: (tags: readonly string[]) => void;
  /** The form keeps it: a tag that was typed and not yet added is saved too. */
  typed: string;
  onTyped: (text: string) => void;
}

/** @public Adds a tag, unless it is there already in upper or lower case. */
export const withTag = (tags: readonly string[], typed: string) => {
  const tag = typed.trim();
  // Blank or known text returns the same array: ["Cold"] with " cold " stays as it is, while
  // "Hall" gives ["Cold", "Hall"].
  return tag && !tags.some((one) => one.toLowerCase() === tag.toLowerCase()) ? [...tags, tag] : tags;
};

export const TagsField = ({ value, known, onChange, typed, onTyped }: Props) => {
  const add = () => {
    onChange(withTag(value, typed));
    // Cleared even if the tag was a duplicate; otherwise saving would offer the same text to
    // withTag again.
    onTyped("");
  };
  const offered = known.filter((tag) => !value.includes(tag));
  return (
    <fieldset className={styles.field}>
      <legend>{S.desTags}</legend>
      <KsTextField
        label={S.desAddTag}
        value={typed}
        onChange={onTyped}
        maxLength={24}
        autoComplete="off"
        enterKeyHint="done"
        onKeyDown={(event) => {
          // While an input method is composing, Enter confirms its suggestion and must not add a
          // half-written tag.
          if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
          // Keeps Enter from its default action, which in a text field can submit the enclosing
          // form.
          event.preventDefault();
          add();
        }}
        suffix={<KsIconButton icon={AddIcon} label={S.scAdd} disabled={!typed.trim()} onClick={add} />}
      />
      {value.length + offered.length > 0 && (
        <KsChipRow label={S.desTags} wrap>
          {value.map((tag) => (
            <KsChip
              key={tag}
              selected
              check={false}
              onRemove={() => onChange(value.filter((one) => one !== tag))}
            >
              {tag}
            </KsChip>
          ))}
          {offered.map((tag) => (
            <KsChip key={tag} icon={AddIcon} onTap={() => onChange(withTag(value, tag))}>
              {tag}
            </KsChip>
          ))}
        </KsChipRow>
      )}
    </fieldset>
  );
};
