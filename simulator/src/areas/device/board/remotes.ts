import { type Circuit, done, type Params, type Part, refused, whole } from "./part";

const KINDS = ["ir", "rf"] as const;
/** How long it takes somebody to find the remote and press the button. */
const PRESS_AFTER = 1500;
const LISTENS_FOR = 4000;
const SLOTS = 8;

/**
 * Infrared and radio codes in numbered slots. A slot that is learning receives its remote after a moment; for the last
 * one nobody presses a button.
 */
export function remotes({ clock }: Circuit): Part {
  const slots = Object.fromEntries(
    KINDS.map((kind) => [
      kind,
      Array.from({ length: SLOTS }, (_, at) => ({ id: at + 1, state: at < 2 ? 1 : 0, protocol: 3 })),
    ]),
  );
  const learning = new Map<string, number>();

  const irrf = ({ kind, cmd, id }: Params) => {
    const slot = slots[String(kind)]?.[whole(id) - 1];
    if (!slot) return refused("No such slot");
    const key = `${String(kind)}${slot.id}`;
    switch (cmd) {
      case "learn":
        learning.set(key, clock.now());
        return { status: "pending" };
      case "poll": {
        const since = learning.get(key);
        if (since === undefined) return { status: "idle" };
        const isPressed = slot.id < SLOTS;
        if (clock.now() - since < (isPressed ? PRESS_AFTER : LISTENS_FOR)) return { status: "pending" };
        learning.delete(key);
        if (!isPressed) return { status: "timeout" };
        slot.state = 1;
        return done;
      }
      case "send":
        return slot.state ? done : refused("Nothing learned");
      case "delete":
        slot.state = 0;
        return done;
      default:
        return refused("Unknown command");
    }
  };
  const section = (kind: string) => ({ read: () => ({ rows: slots[kind] }), write: () => undefined });
  return {
    info: { ir_enable: 1, rf_enable: 1 },
    commands: { irrf },
    sections: Object.fromEntries(KINDS.map((kind) => [kind, section(kind)])),
  };
}
