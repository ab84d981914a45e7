import { useRef, useState } from "react";
import { useAction } from "@/core/data/useAction";

interface Options {
  /** Where it stands, as far as anybody knows. */
  readonly reported: boolean;
  readonly confirm: (on: boolean) => Promise<boolean>;
  readonly send: (on: boolean) => Promise<void>;
  readonly failed: (error: unknown) => string;
}

/**
 * @public One switch for many devices. Each flip goes out at once, also while a silent member keeps the last one
 * waiting, and what people wished last shows.
 */
export const useGroupSwitch = ({ reported, confirm, send, failed }: Options) => {
  const [wish, setWish] = useState<{ on: boolean; isSent: boolean }>();
  const [known, setKnown] = useState(reported);
  if (known !== reported) {
    setKnown(reported);
    if (wish?.isSent) setWish(undefined);
  }
  const isAsking = useRef(false);
  const flips = useRef(0);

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
    run: ({ on }) => send(on),
    failed,
  });
  return {
    on: wish ? wish.on : reported,
    turn: (on: boolean) => void switching.run({ on, nth: ++flips.current }),
  };
};
