import { useState } from "react";

/**
 * The text in a field whose value is not a text. "1," or half a date must stay as it is while people type; once they
 * leave, the field shows its value again, unless what they typed is invalid.
 *
 * `shown` is the value as text; `problemOf` says what is wrong with a text. A problem prevents a KsForm from being
 * sent.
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
