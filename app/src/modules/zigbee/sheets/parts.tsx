import { useId, useState, type ComponentProps, type ReactNode } from "react";
import { KsButton, KsNumberField, type LayerHandle } from "@/config/themes";
import { sameTyped } from "@/utils/sameJson";
import { formLayer } from "@/widgets/form/formLayer";
import { useForm } from "@/widgets/form/useForm";
import { useSend, type Sending } from "../useSend";
import type { ZbCommand } from "../ZbCommand";
import type { ZbGateway } from "../ZbGateway";
import styles from "./parts.module.css";

/** The input of one section of a sheet. */
export interface Part<T> {
  readonly typed: T;
  readonly change: (change: Partial<T>) => void;
  readonly onSent: () => void;
}

/** For a sheet whose sections are sent separately. It asks before it closes if typed values haven't been sent. */
export const useParts = <T extends object>(layer: LayerHandle, about: readonly unknown[], blank: T) => {
  const form = useForm({ about, fleeting: true, blank, save: () => Promise.resolve() });
  const typed = form.draft;
  const [sent, setSent] = useState(blank);
  const part = <Name extends keyof T>(name: Name): Part<T[Name]> => ({
    typed: typed[name],
    change: (change) => form.change((now) => ({ ...now, [name]: { ...now[name], ...change } })),
    onSent: () => setSent((before) => ({ ...before, [name]: typed[name] })),
  });
  return { modal: formLayer(layer, form, !sameTyped(sent, typed)).modal, part };
};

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
