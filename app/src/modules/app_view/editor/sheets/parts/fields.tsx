/*
 * Form fields for settings, which report while people type instead of waiting for a save.
 * TextSetting keeps the typed text in a draft beside the stored value, and NumberSetting wraps it,
 * changing only what is checked and what is reported.
 */
import type { ComponentProps } from "react";
import { KsSwitchTile, KsTextField } from "@/config/themes";
import { numberKeys, numberProblem } from "@/config/themes/fields/numberProblem";
import { useTypedText } from "@/config/themes/fields/useTypedText";
import * as read from "@/utils/read";
import { numberIn } from "./typedValues";
import styles from "./parts.module.css";

interface TextProps extends Omit<ComponentProps<typeof KsTextField>, "value" | "onChange"> {
  /** As it is stored. */
  value: unknown;
  onChange: (text: string) => void;
  problemOf?: (text: string) => string | undefined;
}

/**
 * Reports every change. The stored value may differ from the typed text, and replaces it once people leave the field.
 */
export const TextSetting = ({ value, onChange, problemOf, ...field }: TextProps) => {
  // The draft's text, its problem and the handler are set after the caller's props in the field
  // below, so those can't replace them; autoComplete comes first and can be replaced.
  const draft = useTypedText(read.spelled(value), (text) => problemOf?.(text));
  return (
    <div className={styles.lines}>
      <KsTextField
        autoComplete="off"
        {...field}
        {...draft.control}
        value={draft.text}
        error={draft.problem}
        onChange={(text) => {
          draft.type(text);
          onChange(text);
        }}
      />
    </div>
  );
};

/**
 * Asks numberIn first, because it also accepts hexadecimal such as "0x1F". Only a text that it
 * can't read goes to numberProblem for a message.
 */
const notANumber = (text: string) => (numberIn(text) === undefined ? numberProblem(text, {}) : undefined);

/** Reports undefined for a text that isn't a number. */
export const NumberSetting = ({
  onChange,
  ...field
}: Omit<TextProps, "onChange"> & { onChange: (value: number | undefined) => void }) => (
  <TextSetting
    {...field}
    dir="ltr"
    inputMode={numberKeys({})}
    problemOf={notANumber}
    onChange={(text) => onChange(numberIn(text))}
  />
);

export const SwitchSetting = (props: ComponentProps<typeof KsSwitchTile>) => (
  <div className={styles.switch}>
    <KsSwitchTile {...props} contentPadding={20} />
  </div>
);
