import { useId, type ComponentProps, type ReactNode } from "react";
import { KsButton, KsNumberField } from "@/config/themes";
import { useSend, type Sending } from "../useSend";
import type { ZbCommand } from "../ZbCommand";
import type { ZbGateway } from "../ZbGateway";
import styles from "./parts.module.css";

export const Section = ({ title, children }: { title: string; children: ReactNode }) => {
  const id = useId();
  return (
    <section className={styles.section} aria-labelledby={id}>
      <h3 id={id}>{title}</h3>
      {children}
    </section>
  );
};

/** Fields and buttons side by side, sharing the width. */
export const Line = ({ children }: { children: ReactNode }) => <div className={styles.line}>{children}</div>;

/** The buttons beside a field. If their labels are too long, they wrap below it together. */
export const Buttons = ({ children }: { children: ReactNode }) => (
  <div className={styles.buttons}>{children}</div>
);

interface CodeProps {
  label: string;
  /** Written as 0x0006. All of them can be typed so. */
  hex?: boolean;
  /** NaN while the field is empty. */
  value: number;
  onChange: (value: number) => void;
}

export const CodeField = ({ value, onChange, ...field }: CodeProps) => (
  <KsNumberField
    {...field}
    whole
    needed
    min={0}
    value={Number.isFinite(value) ? value : undefined}
    onChange={(typed) => onChange(typed ?? NaN)}
  />
);

/** NaN becomes null when it is stored with the other fields. */
const isGiven = (param: unknown) => typeof param === "string" || Number.isFinite(param);

interface Props extends Sending, Pick<ComponentProps<typeof KsButton>, "look" | "danger"> {
  gateway: ZbGateway;
  label: string;
  /** The button is disabled while a number in the command is missing. */
  command: ZbCommand;
  onSent?: () => void;
}

export const SendButton = ({ gateway, label, command, done, confirm, onSent, ...look }: Props) => {
  const { send, isSending } = useSend(gateway);
  const submit = async () => {
    if (await send(command, { done, confirm })) onSent?.();
  };
  return (
    <KsButton
      look="outlined"
      {...look}
      disabled={!Object.values(command.params).every(isGiven)}
      busy={isSending(command)}
      onClick={() => void submit()}
    >
      {label}
    </KsButton>
  );
};
