import { QueryObserver } from "@tanstack/react-query";
import { expect, test } from "vitest";
import { createQueryClient, reloadWhenBack } from "./queryClient";

test("once the cloud is back, what is on screen loads again, but not what a form has started from", async () => {
  const queries = createQueryClient();
  const onBack = new Set<() => void>();
  const asked: string[] = [];
  let isAway = false;
  const load = (name: string, staleTime: 0 | "static" = 0) =>
    new QueryObserver(queries, {
      queryKey: [name],
      staleTime,
      async queryFn() {
        asked.push(name);
        if (isAway) throw new Error("No connection");
        return name;
      },
    }).subscribe(() => undefined);

  reloadWhenBack(queries, { onBack });
  load("devices");
  load("form", "static");
  await expect.poll(() => queries.getQueryData(["form"])).toBe("form");
  isAway = true;
  load("alarms");
  await expect.poll(() => queries.getQueryState(["alarms"])?.status).toBe("error");
  isAway = false;
  for (const tell of onBack) tell();
  await expect.poll(() => queries.getQueryData(["alarms"])).toBe("alarms");
  expect(asked.toSorted()).toEqual(["alarms", "alarms", "devices", "devices", "form"]);
});
