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
  /** An address by mail has the input mode "email": as a type, the engine would write "müller.de" as "xn--mller-kva.de". */
  type?: "text" | "password" | "tel" | "url";
  value: string;
  onChange?: (value: string) => void;
  /** An icon or a short text before and after the value. */
  prefix?: ReactNode;
  suffix?: ReactNode;
  /** Takes several lines and grows with them. */
  multiline?: boolean;
  /** Shows how much of `maxLength` is used. Unless told, words do so once they are full: what was pasted may be cut. */
  counter?: boolean;
  /** For a machine, such as a key or a name of its own: the keyboard leaves it as it is typed. So it does addresses. */
  exact?: boolean;
  /** A password that can't be uncovered. */
  veiled?: boolean;
  /**
   * What is wrong with the text that it has, or lacks. It keeps a KsForm from being sent, and is said then until it is
   * mended.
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
  // Whoever reads a phone number or a PIN knows only those, and some keyboards bring others.
  const isPlain = type === "tel" || ["tel", "numeric"].includes(rest.inputMode ?? "");
  const clean = (text: string) => {
    if (isPlain) return withPlainDigits(withoutMarks(text));
    if (secret) return text;
    const bare = withoutMarks(text);
    // A name may have some of its own, but not only those.
    return isAddress ? bare : bare && text;
  };
  // Where a text changes under its hands, an input method writes it once more.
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
        // In every language.
        dir={isExact || kind === "tel" ? "ltr" : undefined}
        {...(isExact && { autoCapitalize: "none", autoCorrect: "off", spellCheck: false })}
        ref={(field) => field?.setCustomValidity(problem ?? "")}
        onInvalid={() => setSaid(true)}
        maxLength={isExact ? undefined : maxLength}
        // Password managers fill in a secret of any other kind, "off" too, and offer to keep what was typed.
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
