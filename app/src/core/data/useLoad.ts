import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { useServices, type Services } from "@/core/context/services";
import type { ChangeableLoad, LoadOptions, Pace } from "./Load";
import { heldWith, keyOf, timing, useLoader, useOutcome, useProvisional } from "./loading";
import { renewing } from "./renewing";

interface Options<T> extends LoadOptions<T> {
  /** Gives `null` for a thing that isn't there, never `undefined`. */
  readonly load: (services: Services, signal: AbortSignal) => Promise<T>;
  /** Also by what is known, and by why the last load failed: what is under way is followed more closely. */
  readonly every?: Pace | ((held: T | undefined, error: unknown) => Pace);
  /**
   * For what may be long: asks of what is known only what changes by itself, when a timer or a short absence wants it.
   * Gives undefined where only all of it will do.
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
      // One that was given up, or of which a part has failed, asks on for nobody.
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
