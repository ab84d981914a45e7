import { useState } from "react";

/**
 * What people type into a field whose value is no text. "1," or half a date must stay as it is while they type;
 * once they leave, the field shows its value again, unless what they typed is wrong.
 *
 * `shown` is the value as text; `problemOf` says what is wrong with a text. A problem keeps a KsForm from being sent.
 */
export function useTypedText(shown: string, problemOf: (text: string) => string | undefined) {
  const [draft, setDraft] = useState<string>();
  const [typing, setTyping] = useState(false);
  const [before, setBefore] = useState(shown);
  if (before !== shown) {
    setBefore(shown);
    if (!typing) setDraft(undefined);
  }
  const text = draft ?? shown;
  const problem = problemOf(text);

  return {
    text,
    /** Not while people type: "1" is on its way to "15". */
    problem: typing ? undefined : problem,
    type: (typed: string) => {
      setDraft(typed);
      setTyping(true);
    },
    drop: () => setDraft(undefined),
    control: {
      ref: (input: HTMLInputElement | null) => input?.setCustomValidity(problem ?? ""),
      onInvalid: () => setTyping(false),
      onBlur: () => {
        setTyping(false);
        if (!problem) setDraft(undefined);
      },
    },
  };
}
