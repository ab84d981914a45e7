import {
  hashKey,
  useQueryClient,
  type Query,
  type QueryClient,
  type QueryFunctionContext,
  type QueryKey,
  type UseQueryResult,
} from "@tanstack/react-query";
import { useCallback, useState } from "react";
import { inTime } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import { failureOf, isMissing, mayPass } from "@/utils/services/failure/failureOf";
import { passedSince } from "@/utils/passedSince";
import { sameJson } from "@/utils/sameJson";
import type { Provisional } from "@/utils/services/device/commandThing";
import type { Load, LoadOptions } from "./Load";
import { useShownOnPage } from "./pageAge";

// What `useLoad` and `usePages` share.

/** No reload after a shorter absence than this. */
const shortAbsence = 30_000;

/** A form has its own cache entry: that of the page behind it may be stale, and reloads at other times. */
export const keyOf = ({ key, once }: LoadOptions<unknown>) => (once ? [...key, "once"] : key);

type Asking = Pick<Query, "state">;

/** Loaded before the phone's clock was set back: it would count as fresh until the clock reaches that time again. */
const isAhead = ({ dataUpdatedAt }: Query["state"]) => dataUpdatedAt > Date.now();

const isOld = ({ state }: Asking) =>
  state.status === "error" || passedSince(state.dataUpdatedAt) >= shortAbsence;

/** "static" is never loaded again, even if invalidated. A form that couldn't be read still waits for its answer. */
const untilRead = ({ state }: Asking) => (state.data === undefined ? 0 : ("static" as const));

export const minute = 60_000;
const fewRows = 100;

/** The size of an answer, in pages of a list. */
const lengthOf = (data: unknown) => (Array.isArray(data) ? Math.max(1, Math.ceil(data.length / fewRows)) : 1);

/**
 * The polling interval while people can see the data: a minute by default, and longer for long lists. An overloaded
 * server says how long to wait.
 */
const pace = (
  { data, error }: Query["state"],
  { every: given, freshFor = 0, once, renew }: LoadOptions<unknown> & { readonly renew?: unknown },
): number | false => {
  const every = typeof given === "function" ? given(data as never, error) : given;
  const isStill = once || freshFor === Infinity;
  const usual = every ?? (isStill ? false : Math.max(minute * (renew ? 1 : lengthOf(data)), freshFor));
  if (!error) return usual;
  const { wait = 0 } = failureOf(error);
  // A failure shows on the screen, so the next try comes within a minute, also where the data loads more rarely.
  return usual ? Math.max(wait, Math.min(usual, minute)) : wait || false;
};

export const timing = (options: LoadOptions<unknown>) => {
  const { freshFor = 0, forget, once, enabled = true } = options;
  return {
    queryKey: keyOf(options),
    enabled,
    staleTime: once ? untilRead : ({ state }: Asking) => (isAhead(state) ? -Infinity : freshFor),
    refetchInterval: ({ state }: Asking) => pace(state, options),
    refetchOnWindowFocus: isOld,
    ...((forget || once) && { gcTime: 0 }),
  };
};

type Asked = Pick<QueryFunctionContext, "client" | "queryKey" | "signal">;

/** Runs a load with its timeout and its copy. `asData` turns a copy into the query's data. */
export const useLoader = <T>(asData: (kept: T) => unknown) => {
  const { cloudStatus, offlineCache } = useServices();
  return async (
    task: Promise<T>,
    { client, queryKey, signal }: Asked,
    { copy, answerWithin = 30_000 }: Pick<LoadOptions<T>, "copy" | "answerWithin">,
  ) => {
    const isEmpty = () => client.getQueryData(queryKey) === undefined;
    const showCopy = async () => {
      const stored = copy && isEmpty() && (await offlineCache.get(copy.name));
      const kept = stored ? copy.read(stored.data) : undefined;
      if (stored && kept !== undefined && !signal.aborted && isEmpty())
        client.setQueryData(queryKey, asData(kept), { updatedAt: Number(stored.at) });
    };
    const showing = copy?.atOnce ? showCopy() : undefined;
    try {
      const answer = await inTime(task, answerWithin);
      // An aborted load stores nothing: another account may have signed in.
      const kept = copy?.write ? copy.write(answer) : answer;
      if (copy && kept !== undefined && !signal.aborted) void offlineCache.put(copy.name, kept);
      return answer;
    } catch (error) {
      await (showing ?? showCopy());
      // It is tried again in a while, unless the server refused.
      if (!signal.aborted && mayPass(error)) cloudStatus.reportFailure();
      throw error;
    }
  };
};

/**
 * Loaded data stays when a later load fails. But if the server says that the thing is gone, or isn't for this user, the
 * data is no longer true.
 */
export const heldWith = <T>(failure: Error | null, data: T | undefined, { once }: LoadOptions<unknown>) =>
  isMissing(failure) && !once ? undefined : data;

type Result = Pick<UseQueryResult, "data" | "dataUpdatedAt"> & { refetch: () => Promise<unknown> };

/** A query drops its error while it tries again. When a timer does that, the message mustn't flicker. */
export const useOutcome = (
  options: LoadOptions<unknown>,
  query: Result,
  failure: Error | null,
): Omit<Load<unknown>, "data"> => {
  const { key, once, freshFor, enabled } = options;
  const queries = useQueryClient().getQueryCache();
  const of = hashKey(key);
  const held = hashKey(keyOf(options));
  const [last, setLast] = useState<{ of: string; error: Error }>();
  if (failure && last?.error !== failure) setLast({ of, error: failure });
  const hasData = heldWith(failure, query.data, options) !== undefined;
  const error = failure ?? (!hasData && last?.of === of ? last.error : undefined);
  const { refetch } = query;
  const reload = useCallback(async () => {
    // People who reload get everything, also what a timer would only renew.
    queries.get(held)?.invalidate();
    const loading = refetch();
    setLast(undefined);
    await loading;
  }, [refetch, queries, held]);
  const loadedAt = hasData ? query.dataUpdatedAt : undefined;
  const changes = !once && enabled !== false && freshFor !== Infinity;
  useShownOnPage(changes ? loadedAt : undefined, { error, reload });
  return { error, lastKnown: error ? loadedAt : undefined, reload };
};

type Change<T> = (data: T) => T;

interface Laid<T> {
  readonly change: Change<T>;
  /** Applies the change to the query's data for good. */
  readonly write: () => void;
  isAgreed: boolean;
}

/** For `Provisional`: whether a new answer has come since the last call, and confirms the change. */
export const saysSince = (queries: QueryClient, key: QueryKey, isSo: (held: never) => boolean) => {
  let heard = queries.getQueryState(key)?.dataUpdateCount;
  return () => {
    const { data, dataUpdateCount } = queries.getQueryState<never>(key) ?? {};
    const isNew = dataUpdateCount !== heard;
    heard = dataUpdateCount;
    return isNew && data !== undefined && isSo(data);
  };
};

/** The optimistic updates over a query's data. `write` applies one to that data for good. */
export const useProvisional = <T, Held>(
  key: LoadOptions<unknown>["key"],
  write: (held: Held, change: Change<T>) => Held,
) => {
  const queries = useQueryClient();
  const [changes, setChanges] = useState<readonly Change<T>[]>([]);
  const [laid] = useState<Laid<T>[]>(() => []);

  const settle = () => {
    // Answers can come out of order. A change waits for the earlier ones, so that the last one lies on top.
    while (laid[0]?.isAgreed) laid.shift()!.write();
    setChanges(laid.map(({ change }) => change));
  };
  const showAtOnce = (change: Change<T>): Provisional => {
    const own: Laid<T> = {
      change,
      isAgreed: false,
      write() {
        const { dataUpdatedAt, fetchStatus } = queries.getQueryState(key) ?? {};
        const keeping = (held: Held | undefined) => (held === undefined ? held : write(held, change));
        queries.setQueryData<Held>(key, keeping, { updatedAt: dataUpdatedAt });
        // The server may have answered a load that is under way before it made the change.
        if (fetchStatus === "fetching") void queries.refetchQueries({ queryKey: key, exact: true });
      },
    };
    laid.push(own);
    settle();
    const isSo = (held: Held) => sameJson(write(held, change), held);
    const before = queries.getQueryData<Held>(key);
    // Where the data looks the same with the change, no later load can confirm it either.
    const tells = before !== undefined && !isSo(before);
    const isSoByNow = saysSince(queries, key, isSo);
    return {
      undo(isTakenBack) {
        const place = laid.indexOf(own);
        if (place >= 0) laid.splice(place, 1);
        settle();
        // Without an answer the change may have been made all the same.
        if (!isTakenBack) void queries.invalidateQueries({ queryKey: key, exact: true });
      },
      confirm() {
        own.isAgreed = true;
        settle();
      },
      isThere: () => tells && isSoByNow(),
    };
  };
  return { changes, showAtOnce };
};
