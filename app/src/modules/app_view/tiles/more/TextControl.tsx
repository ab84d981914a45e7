/*
 * Sends free text to the device through a form whose draft is keyed by tile and device. Each
 * change is cut to the longest length allowed and kept in the draft; submitting saves the form,
 * and saving hands the text to go.
 */
import KeyboardIcon from "~icons/material-symbols/keyboard-rounded";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { useForm } from "@/widgets/form/useForm";
import { numberOrNull } from "../../values/numbers";
import { appNameOf } from "../../values/words";
import type { ModeProps } from "./Mode";
import { ModeHead } from "./ModeHead";
import { SendField, SendForm } from "./SendField";

/** Counted as people count: a flag, or a letter with its signs, is one. */
const cutTo = (text: string, most: number) =>
  Array.from(new Intl.Segmenter().segment(text), ({ segment }) => segment)
    .slice(0, most)
    .join("");

/** Any text, sent exactly as it was typed. */
export const TextControl = (props: ModeProps) => {
  const { widget, isBusy, go } = props;
  const { placeholder, maxLength, multiline, clearAfterSend } = widget.opts;
  // Below 1 there is no limit. With 3, "ab", a flag and "c" are cut to "ab" and the flag, though
  // the flag has more than one code unit.
  const most = numberOrNull(maxLength) ?? 0;
  const form = useForm({
    about: ["tile", widget.id, widget.bind.deviceId],
    blank: { text: "" },
    goesOn: clearAfterSend === true,
    // A missing go and a falsy result both end in the throw, so neither passes for a finished
    // save.
    async save(value) {
      // The tile already shows the outcome.
      if (!(await go?.({ value: value.text }))) throw new SaveCalledOff();
    },
  });
  const { text } = form.draft;
  const send = async () => {
    // Trimming serves only this test: blanks alone are not sent, but " a " goes out with its
    // spaces.
    if (!isBusy && text.trim() !== "") await form.save();
  };
  return (
    <>
      <ModeHead widget={widget} icon={KeyboardIcon} />
      <SendForm onSend={send}>
        <SendField
          of={props}
          sends
          multiline={multiline === true}
          aria-label={appNameOf(widget)}
          placeholder={read.text(placeholder) ?? S.avTypeHere}
          value={text}
          onChange={(typed) => form.change({ text: most >= 1 ? cutTo(typed, most) : typed })}
        />
      </SendForm>
    </>
  );
};
