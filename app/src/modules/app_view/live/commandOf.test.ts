/*
 * Pins how a command's target is named: setOutput by the output it drives, whatever channel the
 * tile shows, and other commands by their channel, or by rpc and index if there is none.
 */
import { expect, test } from "vitest";
import { bindingOf } from "../testing";
import { commandOf } from "./useCommand";

test.each([
  [{ channel: "do5", rpc: "setOutput", index: 5 }, "do5"],
  // This one counts from 0.
  [{ channel: "relay5", rpc: "setOutput", index: 4 }, "relay5"],
  // It shows whether the pump there runs.
  [{ channel: "di1", rpc: "setOutput", index: 5 }, "do5"],
  [{ rpc: "setOutput", index: 5 }, "do5"],
  [{ channel: "mode", rpc: "setMode", index: 1 }, "mode"],
  [{ rpc: "setMode", index: 1 }, "setMode 1"],
])("a tile bound to %j commands what other pages call %s", (bind, thing) =>
  expect(commandOf(bindingOf({ deviceId: "line", ...bind }), 1).to).toBe(`line ${thing}`),
);
