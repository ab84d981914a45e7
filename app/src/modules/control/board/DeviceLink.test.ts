/*
 * Checks which failures of the platform send a command on into the local network and which end it
 * at once. Each row rejects the platform's call with one error, while the local network would
 * accept whatever it gets, so the outcome depends on the error alone.
 */
import { OrvantaError } from "@kestrin/client";
import { expect, test, vi } from "vitest";
import { DeviceRefusal } from "@/utils/services/device/callDevice";
import { DeviceLink } from "./DeviceLink";

test.each([
  ["the platform can't be reached", "local", new OrvantaError("Unable to connect", { errorCode: "general" })],
  ["the device doesn't answer the platform", "local", new OrvantaError("Timeout", { status: 504 })],
  ["the platform denies the right", "not done", new OrvantaError("No", { status: 403, replyStatus: 403 })],
  ["the session has ended", "not done", new OrvantaError("Expired", { replyStatus: 401 })],
  ["the device refuses", "not done", new DeviceRefusal({ status: "error" })],
])("when %s, a command is %s", async (_, outcome, error) => {
  const mirror = vi.fn(async () => ({ status: "success", via: "lan" }) as const);
  const link = new DeviceLink(
    {
      client: {
        getDeviceService: () => ({ handleTwoWayDeviceRPCRequest: () => Promise.reject(error) }),
      } as never,
      cloudStatus: { reportFailure: () => undefined },
      lan: { mirror },
      onLocal: () => undefined,
    },
    "pump",
  );
  const done = link.rpc("setOutput", { index: 1, value: 1 }).then(
    () => "local",
    () => "not done",
  );
  // The count tells a command that was never tried locally, 0, from one that was, 1; a rejection
  // by itself wouldn't show the difference.
  expect([await done, mirror.mock.calls.length]).toEqual([outcome, outcome === "local" ? 1 : 0]);
});
