import { useId, type ComponentProps, type ReactNode } from "react";
import { KsButton, KsTextField } from "@/config/themes";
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

/** The buttons beside a field. Where their words are too long for that, they go below it together. */
export const Buttons = ({ children }: { children: ReactNode }) => (
  <div className={styles.buttons}>{children}</div>
);

/** For what is read with `parseIntHex`, and for bytes. */
export const CodeField = (props: ComponentProps<typeof KsTextField>) => (
  <KsTextField dir="ltr" autoComplete="off" autoCapitalize="none" spellCheck={false} {...props} />
);

interface Props extends Sending, Pick<ComponentProps<typeof KsButton>, "look" | "danger"> {
  gateway: ZbGateway;
  label: string;
  /** Without one the button can't be pressed. */
  command: ZbCommand | undefined;
}

export const SendButton = ({ gateway, label, command, done, confirm, ...look }: Props) => {
  const { send, isSending } = useSend(gateway);
  return (
    <KsButton
      look="outlined"
      {...look}
      disabled={!command}
      busy={command && isSending(command)}
      onClick={() => command && void send(command, { done, confirm })}
    >
      {label}
    </KsButton>
  );
};
