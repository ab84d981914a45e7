/*
 * Checks how replies are told apart, first through `callDevice` with a fake client that gives a
 * fixed answer, then by asking each rule in `refusals` about the same reply.
 */
import type { OrvantaClient } from "@kestrin/client";
import { expect, test } from "vitest";
import { isDeviceNo } from "../failure/failureOf";
import { callDevice, isRefusal, refusals } from "./callDevice";

const outcomeOf = (answer: unknown) => {
  const handleTwoWayDeviceRPCRequest = async () => answer;
  const client = { getDeviceService: () => ({ handleTwoWayDeviceRPCRequest }) } as unknown as OrvantaClient;
  return callDevice(client, "pump", { method: "setOutput", refusedBy: "settings" }).then(
    () => "done",
    (error: unknown) => (isDeviceNo(error) ? "refused" : "failed"),
  );
};

// Under `settings` a missing or null status passes, while 3 is refused because it is neither null
// nor "success". The word "timeout" in a device's message must not turn its refusal into a failed
// call.
test.each([
  [{ status: "success" }, "done"],
  [{ status: null, values: [] }, "done"],
  ["ok", "done"],
  [undefined, "done"],
  [{ status: "error", msg: "timeout of the bus" }, "refused"],
  [{ status: 3 }, "refused"],
  [{ success: false }, "refused"],
])("%j is %s", async (answer, outcome) => {
  expect(await outcomeOf(answer)).toBe(outcome);
});

/** Which callers take a reply for a no. */
test.each([
  [{ status: "success" }, []],
  [{ status: "ok" }, ["settings", "pump", "tile"]],
  [{ status: "error" }, ["usual", "settings", "pump", "tile", "tag"]],
  [{ status: "locked" }, ["usual", "settings", "pump", "tile"]],
  [{ status: 1 }, ["settings", "pump"]],
  [{ success: false }, ["usual", "settings", "pump"]],
  [{ ok: false, err: "busy" }, ["pump", "panel"]],
  [{ ok: true }, ["pump"]],
  ["error", ["pump"]],
  [undefined, ["pump"]],
])("%j is a no for %j", (reply, whom) => {
  // The names come in the order in which `refusals` declares them, and the rows must keep to it. A
  // status of 1 is a no for `settings` and `pump` only, since `usual` and `tile` judge nothing but
  // texts.
  const all = Object.keys(refusals) as (keyof typeof refusals)[];
  expect(all.filter((by) => isRefusal(reply, by))).toEqual(whom);
});
