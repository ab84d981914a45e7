/** A mail or text message that nobody delivers: tests and people read it here. */
interface Message {
  readonly at: number;
  readonly kind: "email" | "sms" | "whatsapp" | "telegram" | "webhook";
  readonly to: string;
  readonly subject: string;
  readonly text: string;
  readonly link?: string;
  readonly code?: string;
  /** For a call to a webhook, whose body is the text. */
  readonly headers?: Readonly<Record<string, string>>;
}

const KEPT = 200;

export type Outbox = ReturnType<typeof createOutbox>;

export function createOutbox(clock: { now(): number }) {
  const messages: Message[] = [];
  return {
    send(message: Omit<Message, "at">) {
      messages.push({ at: clock.now(), ...message });
      if (messages.length > KEPT) messages.shift();
    },
    /** The newest last. */
    to: (address?: string) => (address ? messages.filter(({ to }) => to === address) : [...messages]),
  };
}
