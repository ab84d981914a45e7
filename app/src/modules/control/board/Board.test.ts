import { expect, test, vi } from "vitest";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { Board } from "./Board";
import type { DeviceLink } from "./DeviceLink";

const boardOf = (capabilities: () => Promise<DeviceCapabilities | undefined>) => {
  const rpc = vi.fn(async () => ({}));
  const onFailed = vi.fn();
  const link = { id: "a", rpc, capabilities: undefined } as unknown as DeviceLink;
  return { board: new Board(link, { capabilities, mayControl: () => true, onFailed }), rpc, onFailed };
};

test("an output that is switched before its device has told how it counts is still the right one", async () => {
  const { board, rpc } = boardOf(async () => DeviceCapabilities.tryParse({ io_map: { out_base: 0 } }));
  await board.channel("output", 2).set({ value: 1 });
  expect(rpc.mock.calls).toEqual([["setOutput", { index: 1, value: 1 }]]);
});

test("while nobody can tell how a device counts, no output is switched on a guess", async () => {
  const { board, rpc, onFailed } = boardOf(() => Promise.reject(new Error("No answer")));
  await board.channel("output", 2).set({ value: 1 });
  expect(rpc).not.toHaveBeenCalled();
  expect(onFailed).toHaveBeenCalledOnce();
});
