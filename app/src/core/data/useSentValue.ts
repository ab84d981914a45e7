import { useRef, useState } from "react";
import { showSnack } from "@/config/themes";
import { sayWhy, whyNotDone } from "@/utils/services/failure/whyNotDone";

interface Options<T> {
  /** What the server or the device last said. */
  readonly reported: T;
  readonly send: (value: T) => Promise<unknown>;
  /** What did not work, for `whyNotDone`; or the whole sentence for a failure. */
  readonly failed: string | ((error: unknown) => string);
  /** Milliseconds between two sends. */
  readonly pause?: number;
}

/**
 * For a slider or a wheel, throttled: the value follows the finger, one send is under way at a time, but for an "off",
 * and the last value is always sent, also when the view has gone. After a failure, told once, or a newer report, the
 * report shows.
 */
export const useSentValue = <T>({ reported, send, failed, pause = 150 }: Options<T>) => {
  const [own, setOwn] = useState<{ value: T; isSent: boolean }>();
  const [known, setKnown] = useState(reported);
  if (!Object.is(known, reported)) {
    setKnown(reported);
    if (own?.isSent) setOwn(undefined);
  }
  const line = useRef<{ waiting?: () => Promise<unknown>; isBusy?: boolean }>({});

  const work = async () => {
    const queue = line.current;
    queue.isBusy = true;
    let failure: { error: unknown } | undefined;
    for (let next = queue.waiting; next; next = queue.waiting) {
      delete queue.waiting;
      failure = await next().then(
        () => undefined,
        (error: unknown) => ({ error }),
      );
      if (queue.waiting) await new Promise((resolve) => setTimeout(resolve, pause));
    }
    queue.isBusy = false;
    setOwn((now) => (failure || !now ? undefined : { ...now, isSent: true }));
    const why = typeof failed === "function" ? failed : (error: unknown) => whyNotDone(error, failed);
    if (failure) showSnack(sayWhy(failure.error, why));
  };

  return {
    value: own ? own.value : reported,
    set(value: T) {
      setOwn({ value, isSent: false });
      line.current.waiting = () => send(value);
      if (!line.current.isBusy) void work();
      // "Off" waits for nothing. It goes out again in its turn, since a slow line may keep no order.
      else if (!value) void send(value).catch(() => undefined);
    },
  };
};
