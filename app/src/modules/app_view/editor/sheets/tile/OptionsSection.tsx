/*
 * Draws one field for each option that the tile's kind offers and stores changes under opts. The
 * list comes from optionsOf, and OptionField picks the control by the option's type. Values equal
 * to the default, and texts left blank, are handed on as undefined, so that the tile falls back to
 * its own default.
 */
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import * as read from "@/utils/read";
import { NumberSetting, SwitchSetting, TextSetting } from "../parts/fields";
import { Hint, Section } from "../parts/SettingsSheet";
import { choicesIn, choicesText } from "../parts/typedValues";
import { setInTile, type OpenTile } from "./tileChanges";
import { hasOwnLimits, optionsOf, type TileOption } from "./tileOptions";
import styles from "./OptionsSection.module.css";

/** The settings that only this kind has. */
export const OptionsSection = memo(
  ({ kind, stored, bind, ...open }: OpenTile & { kind: string; stored: unknown; bind: unknown }) => {
    const options = optionsOf(kind);
    // A kind without options, or one that isn't in the catalogue, gets no section at all instead
    // of a bare title.
    if (options.length === 0) return null;
    return (
      <Section title={S.edOptions}>
        <div className={styles.options}>
          {options.map((option) => (
            <div key={option.key} data-short={isShort(option) || undefined}>
              <OptionField
                option={option}
                value={read.object(stored)[option.key]}
                disabled={!open.editor.may("edit")}
                onChange={(value) => setInTile(open, "opts", option.key, value)}
              />
            </div>
          ))}
        </div>
        {hasOwnLimits(kind, read.object(stored), bind) && <Hint>{S.edOwnLimits}</Hint>}
      </Section>
    );
  },
);

/**
 * Decides the layout of a field and, for text, also turns off automatic capitals, which would
 * spoil a unit such as "kWh" or a value to be sent.
 */
const isShort = ({ key, type }: TileOption) =>
  type === "number" || ["unit", "onValue", "offValue", "prompt"].includes(key);

interface Props {
  option: TileOption;
  value: unknown;
  disabled: boolean;
  onChange: (value: unknown) => void;
}

const OptionField = ({ option: { key, type, label }, value, disabled, onChange }: Props) => {
  const field = { label, value, disabled };
  if (type === "number") return <NumberSetting {...field} onChange={onChange} />;
  // Choices are stored in a parsed form: choicesText turns them into text for the field, and
  // choicesIn turns the edited text back.
  if (type === "choices")
    return (
      <TextSetting
        {...field}
        multiline
        helper={S.edChoicesHint}
        value={choicesText(value)}
        onChange={(text) => onChange(choicesIn(text))}
      />
    );
  // Text of only spaces counts as empty. Other text is stored as typed, with any spaces at its
  // ends.
  if (type === "text" || type === "lines")
    return (
      <TextSetting
        {...field}
        {...(isShort({ key, type, label }) && { autoCapitalize: "none" })}
        type={key === "url" ? "url" : "text"}
        multiline={type === "lines"}
        onChange={(text) => onChange(text.trim() ? text : undefined)}
      />
    );
  // Only a departure from the default is stored. For a "flagOn", switching off stores false and
  // switching on stores undefined; for a "flag", on stores true and off stores undefined.
  const usual = type === "flagOn";
  return (
    <SwitchSetting
      title={label}
      value={read.flag(value) ?? usual}
      onChanged={disabled ? undefined : (on) => onChange(on === usual ? undefined : on)}
    />
  );
};
