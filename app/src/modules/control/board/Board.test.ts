/*
 * Checks that a Board learns how its device numbers outputs before it switches one. The link
 * starts without capabilities, so `switchOutput` has to ask for them first.
 */
import { expect, test, vi } from "vitest";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { Board } from "./Board";
import type { DeviceLink } from "./DeviceLink";

const boardOf = (capabilities: () => Promise<DeviceCapabilities | undefined>) => {
  const rpc = vi.fn(async () => ({}));
  const link = { id: "a", rpc, capabilities: undefined } as unknown as DeviceLink;
  return {
    board: new Board(link, {
      ask: () => () => undefined,
      capabilities,
      mayControl: () => true,
      onFailed: vi.fn(),
    }),
    rpc,
  };
};

test("an output that is switched before its device has told how it counts is still the right one", async () => {
  const { board, rpc } = boardOf(async () => DeviceCapabilities.tryParse({ io_map: { out_base: 0 } }));
  await board.switchOutput(2, true);
  // With `out_base` 0, output 2 of the app is index 1 on the device. The last argument is the
  // `isWished` that wasn't given.
  expect(rpc.mock.calls).toEqual([["setOutput", { index: 1, value: 1 }, undefined]]);
});

test("while nobody can tell how a device counts, no output is switched on a guess", async () => {
  const { board, rpc } = boardOf(() => Promise.reject(new Error("No answer")));
  await expect(board.switchOutput(2, true)).rejects.toThrow("No answer");
  // The failed question ends the call before any command is sent.
  expect(rpc).not.toHaveBeenCalled();
});
