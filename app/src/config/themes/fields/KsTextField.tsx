import { useId, useState, type ComponentProps, type CompositionEvent, type ReactNode } from "react";
import HideIcon from "~icons/material-symbols/visibility-off-outline-rounded";
import ShowIcon from "~icons/material-symbols/visibility-outline-rounded";
import { S } from "@/generated/S";
import { withoutMarks, withPlainDigits } from "@/utils/typedNumber";
import { KsIconButton } from "../actions/KsIconButton";
import { controlProps, FieldFrame, type FieldTexts } from "./FieldFrame";

interface Props
  extends
    FieldTexts,
    Omit<ComponentProps<"input">, keyof FieldTexts | "id" | "type" | "value" | "onChange" | "prefix"> {
  /**
   * For email, use the input mode "email": with the type, the engine would turn "müller.de" into "xn--mller-kva.de".
   */
  type?: "text" | "password" | "tel" | "url";
  value: string;
  onChange?: (value: string) => void;
  /** An icon or a short text before and after the value. */
  prefix?: ReactNode;
  suffix?: ReactNode;
  /** Takes several lines and grows with them. */
  multiline?: boolean;
  /**
   * Shows how much of `maxLength` is used. By default only texts show it, once they are full, because pasted text may
   * have been cut off.
   */
  counter?: boolean;
  /**
   * For values that machines read, such as a key or an identifier: the keyboard doesn't correct them. Addresses are
   * always exact.
   */
  exact?: boolean;
  /** A password that can't be uncovered. */
  veiled?: boolean;
  /**
   * What is wrong with the current text, or its absence. It prevents a KsForm from being sent, and is shown from then
   * on until it is corrected.
   */
  problem?: string | undefined;
}

export function KsTextField({
  label,
  helper,
  error,
  required,
  disabled,
  value,
  onChange,
  prefix,
  suffix,
  multiline = false,
  counter,
  veiled = false,
  exact = false,
  maxLength,
  problem: ownProblem,
  type = "text",
  autoFocus,
  ...rest
}: Props) {
  const id = useId();
  const [shown, setShown] = useState(false);
  const [isSaid, setSaid] = useState(false);
  const secret = type === "password";
  const kind = (type === "text" && rest.inputMode) || type;
  const isAddress = ["email", "url"].includes(kind);
  const isExact = exact || isAddress || kind === "password";
  // Cut to its length, a pasted address or key would be another one.
  const tooLong = isExact && maxLength && value.length > maxLength ? S.pwTooLong(maxLength) : undefined;
  const problem = tooLong ?? ownProblem;
  const isCounted = counter ?? (!isExact && value.length === maxLength);
  if (isSaid && problem === undefined) setSaid(false);
  const texts = {
    label,
    helper,
    error: error ?? tooLong ?? (isSaid ? problem : undefined),
    required,
    disabled,
  };
  // Phone numbers and PINs consist of the digits 0 to 9, but some keyboards type others.
  const isPlain = type === "tel" || ["tel", "numeric"].includes(rest.inputMode ?? "");
  const clean = (text: string) => {
    if (isPlain) return withPlainDigits(withoutMarks(text));
    if (secret) return text;
    const bare = withoutMarks(text);
    // A name may contain such marks, but not consist of them.
    return isAddress ? bare : bare && text;
  };
  // If the text changes while an input method composes it, the method inserts it twice.
  const report = (text: string, isComposing = false) => onChange?.(isComposing ? text : clean(text));
  // Both elements take everything that is passed here.
  const Control = (multiline ? "textarea" : "input") as "input";

  return (
    <FieldFrame
      {...texts}
      id={id}
      start={prefix}
      end={
        secret && !veiled ? (
          <KsIconButton
            icon={shown ? HideIcon : ShowIcon}
            label={shown ? S.a11yHidePw : S.a11yShowPw}
            size={22}
            disabled={disabled}
            onClick={() => setShown(!shown)}
          />
        ) : (
          suffix
        )
      }
      note={isCounted && maxLength && `${value.length}/${maxLength}`}
    >
      <Control
        // From left to right in every language.
        dir={isExact || kind === "tel" ? "ltr" : undefined}
        {...(isExact && { autoCapitalize: "none", autoCorrect: "off", spellCheck: false })}
        ref={(field) => field?.setCustomValidity(problem ?? "")}
        onInvalid={() => setSaid(true)}
        maxLength={isExact ? undefined : maxLength}
        // Password managers fill in any other kind of secret, even with "off", and offer to store what was typed.
        autoComplete={secret ? "one-time-code" : undefined}
        {...rest}
        {...controlProps(id, texts)}
        {...(!multiline && { type: secret && shown ? "text" : type })}
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus={autoFocus}
        data-autofocus={autoFocus ? "" : undefined}
        value={value}
        onChange={({ target, nativeEvent }) => report(target.value, (nativeEvent as InputEvent).isComposing)}
        onCompositionEnd={({ currentTarget }: CompositionEvent<HTMLInputElement>) =>
          report(currentTarget.value)
        }
      />
    </FieldFrame>
  );
}
