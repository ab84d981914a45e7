/*
 * Runs `renewing` through a real `QueryClient`, since it reads the query's cached state. The asks
 * share one query, so each expected value depends on those before it.
 */
import { QueryClient } from "@tanstack/react-query";
import { afterEach, expect, test, vi } from "vitest";
import { renewing } from "./renewing";

afterEach(() => void vi.useRealTimers());

test("what is known is renewed, until people ask, something has changed, or it has become old", async () => {
  vi.useFakeTimers();
  const queries = new QueryClient({ defaultOptions: { queries: { retry: false } } });
  const queryKey = ["devices"];
  const load = vi.fn(async () => "all");
  const renew = vi.fn<(known: string) => Promise<string | undefined>>(async (known) => `${known}, renewed`);
  const ask = () => queries.fetchQuery({ queryKey, queryFn: (asked) => renewing(asked, load, renew) });

  expect([await ask(), await ask(), await ask()]).toEqual(["all", "all, renewed", "all, renewed, renewed"]);
  await queries.invalidateQueries({ queryKey });
  expect([await ask(), await ask()]).toEqual(["all", "all, renewed"]);

  // `renewing` doesn't look at errors: the next ask loads everything because the failed fetch
  // leaves the query invalidated, with its data kept.
  renew.mockRejectedValueOnce(new Error("down"));
  await expect(ask()).rejects.toThrow("down");
  expect(await ask()).toBe("all");
  renew.mockResolvedValueOnce(undefined);
  expect([await ask(), await ask()]).toEqual(["all", "all, renewed"]);
  // Past the 30 minutes of `wholeFor`, which count from the last full load; renewals don't extend
  // them.
  vi.advanceTimersByTime(31 * 60_000);
  expect(await ask()).toBe("all");
});
