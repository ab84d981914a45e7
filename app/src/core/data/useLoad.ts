import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { useServices, type Services } from "@/core/context/services";
import type { ChangeableLoad, LoadOptions, Pace } from "./Load";
import { heldWith, keyOf, timing, useLoader, useOutcome, useProvisional } from "./loading";
import { renewing } from "./renewing";

interface Options<T> extends LoadOptions<T> {
  /** Gives `null` for a thing that isn't there, never `undefined`. */
  readonly load: (services: Services, signal: AbortSignal) => Promise<T>;
  /** It can also depend on the data and on the last failure: what is under way is polled more often. */
  readonly every?: Pace | ((held: T | undefined, error: unknown) => Pace);
  /**
   * For long data: loads only the part that changes by itself, for a timer or after a short absence. Gives undefined
   * where everything has to be loaded.
   */
  readonly renew?: (known: T, services: Services, signal: AbortSignal) => Promise<T | undefined>;
}

/** The way to load something for a view. */
export const useLoad = <T>(options: Options<T>): ChangeableLoad<T> => {
  const { load, renew } = options;
  const services = useServices();
  const loader = useLoader<T>((kept) => kept);
  const query = useQuery({
    ...timing(options),
    queryFn: async (asked) => {
      const over = new AbortController();
      const signal = AbortSignal.any([asked.signal, over.signal]);
      const all = () => load(services, signal);
      const task = renew ? renewing(asked, all, (known) => renew(known, services, signal)) : all();
      // Cancels the remaining requests of a load that was given up, or of which a part has failed.
      return loader(task, asked, options).finally(() => over.abort());
    },
  });
  const { changes, showAtOnce } = useProvisional<T, T>(keyOf(options), (held, change) => change(held));
  const loaded = heldWith(query.error, query.data, options);
  const data = useMemo(
    () => (loaded === undefined ? undefined : changes.reduce<T>((shown, change) => change(shown), loaded)),
    [loaded, changes],
  );
  return { data, showAtOnce, ...useOutcome(options, query, query.error) };
};
