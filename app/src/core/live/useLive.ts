import { useCallback, useSyncExternalStore } from "react";
import { useServices } from "@/core/context/services";
import { newer, type LiveKey, type LiveValue } from "@/utils/services/live/LiveValues";

/**
 * The newest reading of one key. Only a view that shows it renders again when it changes. Rows that people scroll past
 * don't subscribe: subscriptions begin and end in a pause, and after the answer to a tap is drawn. A reading that the
 * page has `fetched` is shown as long as it is the newer one.
 */
export const useLive = (
  deviceId: string,
  type: LiveKey["type"],
  key: string,
  fetched?: LiveValue,
): LiveValue | undefined =>
  newer(
    useHeard({ deviceId, type, key }, (heard) => heard),
    fetched,
  );

/** The same without its time, so a repeated value doesn't render the view again. */
export const useLiveValue = (of: LiveKey, fetched?: LiveValue): LiveValue["value"] =>
  useHeard(of, (heard) => newer(heard, fetched)?.value);

const useHeard = <T>({ deviceId, type, key }: LiveKey, select: (heard: LiveValue | undefined) => T): T => {
  const { live } = useServices();
  const listen = useCallback(
    (listener: () => void) => {
      let stop: (() => void) | undefined;
      const forget = whenStill(() => {
        stop = live.listen({ deviceId, type, key }, listener);
        // A value may have arrived since the view was rendered.
        listener();
      });
      return () => {
        forget();
        if (stop) whenStill(stop);
      };
    },
    [live, deviceId, type, key],
  );
  return useSyncExternalStore(listen, () => select(live.read({ deviceId, type, key })));
};

/** A busy page gets scroll events only now and then, so a gap between two doesn't mean that the scrolling has ended. */
const pause = { scroll: 500, scrollend: 100, click: 100 };
const waiting = new Set<() => void>();
let stillAt = -Infinity;
let timer: ReturnType<typeof setTimeout> | undefined;

const stir = (event: keyof typeof pause) => {
  stillAt = performance.now() + pause[event];
  // A timer alone isn't enough: on a slow phone the answer to a tap takes longer than the pause.
  timer ??= setTimeout(look, pause.scrollend);
};

for (const event of ["scroll", "scrollend", "click"] as const)
  window.addEventListener(event, () => stir(event), { capture: true, passive: true });

const look = () => {
  timer = performance.now() < stillAt ? setTimeout(look, pause.scrollend) : undefined;
  if (timer) return;
  for (const task of waiting) task();
  waiting.clear();
};

const whenStill = (task: () => void) => {
  waiting.add(task);
  if (!timer) look();
  return () => void waiting.delete(task);
};
