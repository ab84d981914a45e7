/*
 * Checks which version `reportedFirmware` picks from several `device_info` values: JSON text and
 * objects both count, spaces around the version are dropped, and values without a firmware are
 * passed over.
 */
import type { OrvantaClient } from "@kestrin/client";
import { expect, test } from "vitest";
import { reportedFirmware } from "./OtaApi";

const holding = (...values: unknown[]) =>
  ({
    getAttributeService: () => ({
      getAttributeKvEntries: async () => values.map((value) => ({ key: "device_info", value })),
    }),
  }) as unknown as OrvantaClient;

test.each([
  [['{"firmware":" 2.5.0 "}'], "2.5.0"],
  [["by hand", { output_num: 8 }, { firmware: "2.5.0" }], "2.5.0"],
  [[{ firmware: "" }], undefined],
  [[], undefined],
])("a device with %j reports %s", async (values, version) =>
  expect(await reportedFirmware(holding(...values), "d")).toBe(version),
);
