import SendIcon from "~icons/material-symbols/send-rounded";
import { KsButton, KsFormProblem, KsStack } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./MessageField.module.css";

interface Props {
  /** Stands in the empty field. */
  label: string;
  sendLabel: string;
  value: string;
  onChange: (text: string) => void;
  onSend: () => void;
  maxLength?: number;
  /** The message is on its way. People may type on. */
  busy: boolean;
  /** Why it wasn't sent. */
  problem?: string | undefined;
  /** Nothing can be sent for now. */
  disabled?: boolean;
  /** For short messages: the keyboard's return key sends instead of beginning a new line. */
  returnSends?: boolean;
}

/** A note or a reply, and the button that sends it. */
export const MessageField = ({
  label,
  sendLabel,
  onChange,
  onSend,
  busy,
  problem,
  disabled,
  returnSends,
  ...field
}: Props) => (
  <KsStack gap={8}>
    <div className={styles.row}>
      <textarea
        {...field}
        className={styles.text}
        aria-label={label}
        placeholder={label}
        onChange={(event) => onChange(event.target.value)}
        enterKeyHint={returnSends ? "send" : undefined}
        onKeyDown={(event) => {
          if (!returnSends || event.key !== "Enter" || event.shiftKey || event.nativeEvent.isComposing)
            return;
          event.preventDefault();
          onSend();
        }}
      />
      <KsButton
        className={styles.send}
        icon={SendIcon}
        title={sendLabel}
        aria-label={sendLabel}
        busy={busy}
        disabled={!busy && (disabled || !field.value.trim())}
        onClick={onSend}
      />
    </div>
    {/* Pasted text may have been cut off. */}
    <KsFormProblem
      text={problem ?? (field.value.length === field.maxLength ? S.pwTooLong(field.maxLength) : undefined)}
    />
  </KsStack>
);
