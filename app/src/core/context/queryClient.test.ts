/*
 * Checks which queries load again and which answers are dropped, using real observers on the
 * client from `createQueryClient`. The tests steer the loads by hand, with a flag for the outage
 * or with promises that they resolve themselves. They poll for results, because the client passes
 * on its updates with a delay.
 */
import { QueryObserver } from "@tanstack/react-query";
import { expect, test } from "vitest";
import { createQueryClient, followServers } from "./queryClient";

test("once the cloud is back, what is on screen loads again, but not a form or what plays", async () => {
  const queries = createQueryClient();
  const onChange = new Set<(isChanged: boolean) => void>();
  const asked: string[] = [];
  let isAway = false;
  const load = (name: string, options: { staleTime?: "static"; refetchOnWindowFocus?: boolean } = {}) =>
    new QueryObserver(queries, {
      queryKey: [name],
      refetchOnWindowFocus: true,
      ...options,
      async queryFn() {
        asked.push(name);
        if (isAway) throw new Error("No connection");
        return name;
      },
    }).subscribe(() => undefined);

  followServers(queries, { onChange });
  load("devices");
  load("form", { staleTime: "static" });
  load("video", { refetchOnWindowFocus: false });
  // Lets the first loads succeed before the outage, so "alarms" is the only one that fails.
  await expect.poll(() => queries.getQueryData(["video"])).toBe("video");
  isAway = true;
  load("alarms");
  await expect.poll(() => queries.getQueryState(["alarms"])?.status).toBe("error");
  isAway = false;
  // False means that nothing changed meanwhile, so only the failed load is repeated: "alarms"
  // appears twice below, the others once.
  for (const tell of onChange) tell(false);
  await expect.poll(() => queries.getQueryData(["alarms"])).toBe("alarms");
  expect(asked.splice(0)).toEqual(["devices", "form", "video", "alarms", "alarms"]);
  // True also reloads stale data. "form" is static and so never stale, and "video" opted out of
  // reloading on focus, so both stay as they are.
  for (const tell of onChange) tell(true);
  await expect.poll(() => asked.toSorted()).toEqual(["alarms", "devices"]);
});

test("what changes during a first load is asked for again, and the answer from before doesn't show", async () => {
  const queries = createQueryClient();
  const answers: ((answer: string) => void)[] = [];
  const seen = new Set<unknown>();
  new QueryObserver(queries, {
    queryKey: ["devices"],
    queryFn: () => new Promise<string>((answer) => answers.push(answer)),
  }).subscribe(({ data }) => seen.add(data));
  await expect.poll(() => answers.length).toBe(1);
  // No data has arrived yet, so this cancels the first request and sends a second. `answers[0]`
  // then belongs to the cancelled one, and "before" must not reach `seen`.
  void queries.invalidateQueries();
  answers[0]!("before");
  await expect.poll(() => answers.length).toBe(2);
  answers[1]!("after");
  await expect.poll(() => [...seen]).toEqual([undefined, "after"]);
});

test("what is only marked as old during its first load still shows the answer", async () => {
  const queries = createQueryClient();
  let answer!: (answer: string) => void;
  const queryFn = () => new Promise<string>((resolve) => (answer = resolve));
  new QueryObserver(queries, { queryKey: ["fleet"], queryFn }).subscribe(() => undefined);
  // With "none" nothing is requested again, so the running request must not be cancelled: its
  // answer is the only one to come.
  await queries.invalidateQueries({ refetchType: "none" });
  answer("vehicles");
  await expect.poll(() => queries.getQueryData(["fleet"])).toBe("vehicles");
});
