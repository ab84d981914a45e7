/*
 * Checks which requests `HomesApi` sends and how replies are read, including malformed ones.
 * `answering` takes the place of the backend: it gives a fixed reply and records each request as
 * one line of text in `sent`.
 */
import { expect, test } from "vitest";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { answering } from "@/utils/testing/answering";
import { readHome, readSharedHome, sharedIoMap } from "./Home";
import { HomesApi } from "./HomesApi";

/**
 * Without an `ioMap` the device gets the standard capabilities.
 */
const device = (ioMap?: unknown) => ({ id: "d", name: "Pump", capabilities: sharedIoMap(ioMap) });
const draft = { name: "Flat", icon: null, deviceIds: ["b", "a"] };

// Each row pairs the expected request with the call that makes it. Channel 3 becomes index 2 when
// the outputs start at 0. An `outBase` of "2" is text, not a whole number, so the standard base
// applies and channel 3 stays index 3.
test.each<[string, (backend: KestrinBackend) => Promise<unknown>]>([
  ["GET /api/homes/a%2Fb/state?deviceId=x%26y", (backend) => HomesApi.outputs(backend, "a/b", "x&y")],
  [
    'POST /api/homes/h/control {"deviceId":"d","method":"setFlag","params":{"index":2,"value":1}}',
    (backend) => HomesApi.control(backend, "h", device({ outRpc: "setFlag", outBase: 0 }), 3, true),
  ],
  [
    'POST /api/homes/h/control {"deviceId":"d","method":"setOutput","params":{"index":3,"value":0}}',
    (backend) => HomesApi.control(backend, "h", device({ outRpc: "", outBase: "2" }), 3, false),
  ],
  [
    'PUT /api/homes/a%2Fb {"name":"Flat","icon":null,"deviceIds":["b","a"]}',
    (backend) => HomesApi.update(backend, "a/b", draft),
  ],
  ['POST /api/homes/accept {"code":"AB12"}', (backend) => HomesApi.accept(backend, " ab12 ")],
  ["DELETE /api/homes/h/members/m%3F", (backend) => HomesApi.removeMember(backend, "h", "m?")],
])("%s", async (request, call) => {
  const { backend, sent } = answering({ ok: true });
  await call(backend);
  expect(sent).toEqual([request]);
});

// Only a real `true` counts. The call turns the output on, so the error is "not switched" and not
// a timeout.
test.each([{}, { ok: "true" }, undefined])("%j doesn't count as switched", async (reply) => {
  await expect(HomesApi.control(answering(reply).backend, "h", device(), 1, true)).rejects.toThrow(
    "switched",
  );
});

// Each reply is wrong one level deeper: the reply itself, the list, a home in it, a field of that
// home. An empty list instead of an error would look like having no homes.
test.each([[[]], [{ owned: {} }], [{ owned: ["x"] }], [{ owned: [{ icon: 7 }] }]])(
  "%j doesn't pass for having no homes",
  async (reply) => {
    await expect(HomesApi.owned(answering(reply).backend)).rejects.toThrow(/object|list|text/);
  },
);

// A missing list is empty, but an unreadable one is undefined. The sheet depends on that
// difference to avoid overwriting it.
test.each([
  [
    [1, "x"],
    ["1", "x"],
  ],
  ['["a","b"]', ["a", "b"]],
  ["[broken", undefined],
  [{ a: 1 }, undefined],
  [undefined, []],
])("the device ids %j", (deviceIds, ids) => expect(readHome({ deviceIds }).deviceIds).toEqual(ids));

// The day is cut from the text before the "T", so 23:00 UTC can't move it to the next day.
test("a shared home has its defaults", () => {
  expect(
    readSharedHome({ expiresAt: "2030-01-02T23:00:00Z", devices: [{ id: 4, name: "  " }] }),
  ).toMatchObject({
    role: "MEMBER",
    lastDay: "2030-01-02",
    devices: [{ id: "4", name: "Device" }],
  });
});

// Sorted as text, `do10` would come before `do2`. `di1` and `do3x` aren't outputs and drop out.
test("the outputs are in the order of their numbers", async () => {
  const { backend } = answering({ data: { do2: "1", do1: 0, do10: true, di1: 1, do3x: 1 } });
  expect(await HomesApi.outputs(backend, "h", "d")).toEqual([
    { idx: 1, on: false },
    { idx: 2, on: true },
    { idx: 10, on: true },
  ]);
});
