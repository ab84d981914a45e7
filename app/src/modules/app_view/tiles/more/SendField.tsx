import type { ComponentProps } from "react";
import SendIcon from "~icons/material-symbols/send-rounded";
import { KsSpinner } from "@/config/themes";
import { S } from "@/generated/S";
import type { ModeProps } from "./Mode";
import styles from "./SendField.module.css";

interface Props extends Omit<ComponentProps<"input">, "onChange"> {
  of: Pick<ModeProps, "isBusy" | "go">;
  multiline?: boolean;
  /** The last field of a form carries its button. */
  sends?: boolean;
  onChange: (text: string) => void;
}

/** A field in a tile. While its text is being sent it is read-only, not disabled, so that the keyboard stays open. */
export const SendField = ({ of: { isBusy, go }, multiline, sends, onChange, ...field }: Props) => {
  const Control = (multiline ? "textarea" : "input") as "input";
  return (
    <span className={styles.field} data-multiline={multiline || undefined}>
      <Control
        autoComplete="off"
        enterKeyHint={sends && !multiline ? "send" : undefined}
        {...field}
        disabled={!go}
        readOnly={isBusy}
        onChange={({ target }) => onChange(target.value)}
      />
      {sends && (
        <button
          type="submit"
          title={S.avSend}
          aria-label={S.avSend}
          aria-disabled={!go || isBusy}
          aria-busy={isBusy}
        >
          {isBusy ? <KsSpinner size={20} /> : <SendIcon />}
        </button>
      )}
    </span>
  );
};

/** Its fields stand at the foot of the tile, and scroll where that is too low for them. */
export const SendForm = ({ onSend, children }: { onSend: () => Promise<void> } & Pick<Props, "children">) => (
  <form
    className={styles.form}
    onSubmit={(event) => {
      event.preventDefault();
      void onSend();
    }}
  >
    {children}
  </form>
);
