/*
 * Checks that number texts survive the way from the reply's JSON to the displayed string. The
 * client signs in to a simulator first, and then a stubbed fetch feeds the same raw points to
 * three ways of reading values.
 */
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import { startSimulator } from "@kestrin/simulator";
import { DeviceId, getValueAsString } from "../src/index";
import { connect } from "./connect";

afterEach(() => void vi.unstubAllGlobals());

/**
 * Pairs the raw JSON with the expected text. 9007199254740993 is 2 to the power of 53 plus 1,
 * which a JavaScript number can't hold.
 */
const cases = [
  ["9007199254740993", "9007199254740993"],
  ["-9223372036854775808", "-9223372036854775808"],
  ["23.0", "23.0"],
  ["23", "23"],
  ["23.050", "23.05"],
  ["1.0E10", "10000000000.0"],
  ["1.5E-3", "0.0015"],
  ['{"value":2.0,"unit":"V"}', '{"value":2,"unit":"V"}'],
  [String.raw`"{\"value\":2.0}"`, '{"value":2.0}'],
];

test("readings are written with the digits and the kind of number that the server has", async () => {
  const simulator = await startSimulator();
  onTestFinished(() => simulator.stop());
  const { client, signIn } = connect(simulator.url);
  await signIn();
  const points = cases.map(([json]) => `{"key":"a","ts":1,"value":${json},"lastUpdateTs":1}`).join();
  // Must follow the sign-in, because from here on every request is answered with the points.
  vi.stubGlobal(
    "fetch",
    async (url: string) =>
      new Response(url.includes("attributes") ? `[${points}]` : `{"a":[${points}]}`, {
        headers: { "content-type": "application/json" },
      }),
  );

  const service = client.getAttributeService();
  const device = DeviceId("any");
  for (const entries of [
    await service.getTimeseries(device, ["a"], { startTs: 0, endTs: 2, limit: 99 }),
    await service.getLatestTimeseries(device, ["a"]),
    await service.getAttributeKvEntries(device, ["a"]),
  ])
    expect(entries.map(getValueAsString)).toEqual(cases.map(([, text]) => text));
});
