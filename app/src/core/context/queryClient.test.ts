import { QueryObserver } from "@tanstack/react-query";
import { expect, test } from "vitest";
import { createStore } from "zustand/vanilla";
import { createQueryClient, retryWhenBack } from "./queryClient";

test("what failed while the cloud was away loads again when it is back, and nothing else", async () => {
  const queries = createQueryClient();
  const reachable = createStore(() => true);
  const asked: string[] = [];
  const load = (name: string) =>
    new QueryObserver(queries, {
      queryKey: [name],
      async queryFn() {
        asked.push(name);
        if (name === "alarms" && !reachable.getState()) throw new Error("No connection");
        return name;
      },
    }).subscribe(() => undefined);

  retryWhenBack(queries, { reachable });
  load("devices");
  await expect.poll(() => queries.getQueryData(["devices"])).toBe("devices");
  reachable.setState(false, true);
  load("alarms");
  await expect.poll(() => queries.getQueryState(["alarms"])?.status).toBe("error");
  reachable.setState(true, true);
  await expect.poll(() => queries.getQueryData(["alarms"])).toBe("alarms");
  expect(asked).toEqual(["devices", "alarms", "alarms"]);
});
