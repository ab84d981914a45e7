import { useRef, useState } from "react";
import { useAction } from "@/core/data/useAction";
import { OffWins } from "@/utils/services/device/OffWins";

interface Options {
  /** Where it stands, as far as anybody knows. */
  readonly reported: boolean;
  readonly confirm?: (on: boolean) => Promise<boolean>;
  readonly send: (on: boolean) => Promise<void>;
  readonly failed: (error: unknown) => string;
}

const agreed = async () => true;

/**
 * @public A switch for many devices, or for one that reports nothing live. Each flip goes out at once, also while a
 * silent device keeps the last one waiting, and what people wished last shows.
 */
export const useGroupSwitch = ({ reported, confirm = agreed, send, failed }: Options) => {
  const [wish, setWish] = useState<{ on: boolean; isSent: boolean }>();
  const [known, setKnown] = useState(reported);
  if (known !== reported) {
    setKnown(reported);
    if (wish?.isSent) setWish(undefined);
  }
  const isAsking = useRef(false);
  const flips = useRef(0);
  const sent = useRef(0);
  const [offWins] = useState(() => new OffWins());

  const switching = useAction({
    idOf: ({ nth }: { on: boolean; nth: number }) => String(nth),
    async confirm({ on }) {
      if (isAsking.current) return false;
      isAsking.current = true;
      return confirm(on).finally(() => (isAsking.current = false));
    },
    atOnce({ on }) {
      const own = { on, isSent: false };
      setWish(own);
      return {
        keep: () => setWish((now) => (now === own ? { on, isSent: true } : now)),
        undo: () => setWish((now) => (now === own ? undefined : now)),
      };
    },
    run({ on, nth }) {
      sent.current = nth;
      return offWins.send(on, () => send(on));
    },
    // Of one that people have taken back since, they needn't hear.
    failed: (error, { nth }) => (nth === sent.current ? failed(error) : ""),
  });
  return {
    on: wish ? wish.on : reported,
    turn: (on: boolean) => void switching.run({ on, nth: ++flips.current }),
  };
};
