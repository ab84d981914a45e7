/*
 * Checks how a panel's reply becomes a result or a failure, from the device call to the sentence
 * shown to the user. A fake client answers each call with a given reply and records the call in
 * `sent`, which all tests share, so they look at its last entry. Pictures are tested on the reader
 * alone.
 */
import { expect, test } from "vitest";
import { toBase64 } from "@/platform/files/base64";
import type { PanelMethod } from "./methods";
import { panelFailText } from "./panelFailure";
import { panelRpc } from "./panelRpc";
import { screenshotBytes } from "./readers";

const sent: unknown[] = [];
/**
 * The client has just the one method that the call needs, hence the cast.
 */
const ask = (reply: unknown, method: PanelMethod = "reload") => {
  const handleTwoWayDeviceRPCRequest = async (_: string, call: unknown) => (sent.push(call), reply);
  return panelRpc({ getDeviceService: () => ({ handleTwoWayDeviceRPCRequest }) as never }, "id", method);
};

const packed = async (text: string) => {
  const stream = new Blob([text]).stream().pipeThrough(new CompressionStream("gzip"));
  // `bytes` is the count of characters, 20 for the text below, although "ü" makes it 21 bytes.
  // Unpacking doesn't compare it; it just has to be a number.
  return { gzip: toBase64(new Uint8Array(await new Response(stream).arrayBuffer())), bytes: text.length };
};

// A present `result` counts even if it is null; without one the reply itself is the result. The
// last two look packed but aren't: one has its size as text, the other a third member.
test.each([
  [{ ok: true }, { ok: true }],
  [{ ok: true, result: null }, null],
  [{ image: "x" }, { image: "x" }],
  [{ result: { gzip: "x", bytes: "1" } }, { gzip: "x", bytes: "1" }],
  [{ result: { gzip: "x", bytes: 1, more: 1 } }, { gzip: "x", bytes: 1, more: 1 }],
])("the reply %j gives %j", async (reply, result) => {
  expect(await ask(reply)).toEqual(result);
});

test("a packed result is unpacked, and a backup is waited for three minutes", async () => {
  const reply = { ok: true, result: await packed('{"copies":["Küche"]}') };
  expect(await ask(reply, "backup.now")).toEqual({ copies: ["Küche"] });
  // The exact text also shows that the call's local settings, `refusedBy` and `free`, aren't sent
  // to the panel.
  expect(JSON.stringify(sent.at(-1))).toBe('{"method":"backup.now","params":{},"timeout":180000}');
});

// A code without a sentence of its own, such as 42, is shown as it is. "AAAA" is valid base64 but
// no gzip stream; that error is no refusal, so the general sentence stands without a reason.
test.each([
  [{ ok: false }, ": The panel did not answer. It may be offline or busy."],
  [[1], ": The panel did not answer. It may be offline or busy."],
  [{ ok: false, err: 42 }, ": 42"],
  [{ ok: false, err: "panel.notRunning" }, ": The panel’s screen app is not running."],
  [{ result: { gzip: "AAAA", bytes: 3 } }, ""],
])("the reply %j is a failure", async (reply, reason) => {
  expect(await ask(reply).catch(panelFailText)).toBe(`The panel did not do it${reason}`);
});

// An empty or broken picture gives undefined instead of an exception.
test.each([
  ["AQID", [1, 2, 3]],
  ["data:image/png;base64,AQID", [1, 2, 3]],
  ["", undefined],
  ["not base64!", undefined],
])("the picture %j", (image, bytes) => {
  expect(screenshotBytes({ image })).toEqual(bytes && new Uint8Array(bytes));
});
