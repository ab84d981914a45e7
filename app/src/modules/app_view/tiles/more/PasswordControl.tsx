/*
 * Lets people type a secret, once or twice, and hands it to go as the command's value. The text
 * and the problem live in local state: send checks the text, shows what is wrong or sends it, and
 * typing in either field takes the problem away.
 */
import { useState } from "react";
import PasswordIcon from "~icons/material-symbols/password-rounded";
import { S } from "@/generated/S";
import { numberOrNull } from "../../values/numbers";
import type { ModeProps } from "./Mode";
import { ModeHead } from "./ModeHead";
import { SendField, SendForm } from "./SendField";

const empty = { first: "", again: "" };

/** A secret for the device. It is cleared after it has been sent, whatever the outcome. */
export const PasswordControl = (props: ModeProps) => {
  const { widget, isBusy, go } = props;
  // Cut to a whole number, so 7.9 asks for 7 characters; without a readable option there is no
  // minimum.
  const least = Math.trunc(numberOrNull(widget.opts["minLength"]) ?? 0);
  const isRepeated = widget.opts["confirmField"] === true;
  const [typed, setTyped] = useState(empty);
  const [problem, setProblem] = useState<string>();

  const send = async () => {
    if (!go || isBusy) return;
    const { first, again } = typed;
    const differs = isRepeated && again !== first;
    // Length is judged first: with a minimum of 4, "abc" and "abd" are called too short, not
    // different.
    const wrong = first.length < least ? S.avTooShort(least) : differs ? S.avNotSame : undefined;
    setProblem(wrong);
    // An empty secret without a minimum passes the checks above, so it is stopped here, without a
    // message.
    if (wrong || first === "") return;
    await go({ value: first });
    setTyped(empty);
  };
  const field = (name: keyof typeof empty, label: string, sends: boolean) => (
    <SendField
      of={props}
      sends={sends}
      type="password"
      // Otherwise the browser offers the account's own password.
      autoComplete="new-password"
      aria-label={label}
      placeholder={label}
      value={typed[name]}
      onChange={(text) => {
        setTyped({ ...typed, [name]: text });
        setProblem(undefined);
      }}
    />
  );

  return (
    <>
      <ModeHead widget={widget} icon={PasswordIcon} />
      <SendForm onSend={send}>
        {problem && <span role="alert">{problem}</span>}
        {field("first", S.avPassword, !isRepeated)}
        {isRepeated && field("again", S.avSameAgain, true)}
      </SendForm>
    </>
  );
};
