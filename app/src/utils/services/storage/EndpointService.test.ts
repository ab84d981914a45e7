/*
 * Checks which address EndpointService picks from a stored one, and what it saves and announces
 * when a new one is set. Each test gets its own store in memory, filled before the service first
 * reads it.
 */
import { expect, test } from "vitest";
import { EndpointService } from "./EndpointService";
import { LocalDatabaseService } from "./LocalDatabaseService";
import { inMemory, OvSecureStorage } from "./OvSecureStorage";

const defaults = { platformUrl: "https://iot.example", vendorCloudHost: "cloud.vendor.example" };

const start = (stored: Record<string, string> = {}) => {
  const storage = new OvSecureStorage(inMemory(stored));
  const database = new LocalDatabaseService(storage);
  return { storage, endpoint: new EndpointService(database, defaults) };
};

test.each([
  [undefined, "https://iot.example", false],
  ["", "https://iot.example", false],
  ["https://own.example:8443", "https://own.example:8443", true],
  ["https://iot.example:9000/x", "https://iot.example:9000/x", false],
  ["https://cloud.vendor.example", "https://iot.example", false],
  ["https://eu.cloud.vendor.example/", "https://iot.example", false],
  ["https://notcloud.vendor.example", "https://notcloud.vendor.example", true],
])("a stored address %s gives %s", async (address, used, custom) => {
  const { endpoint } = start(address === undefined ? {} : { orvantaApiEndpoint: address });
  expect(await endpoint.getEndpoint()).toBe(used);
  expect(await endpoint.isCustomEndpoint()).toBe(custom);
});

test("a chosen address is kept with its region and told at once", async () => {
  const { endpoint, storage } = start();
  let told = 0;
  endpoint.onChange(() => told++);
  await endpoint.setEndpoint("https://iot.example/other");
  // The region depends on the whole address, so the added path is enough for "custom".
  expect([endpoint.endpoint, await storage.getItem("selectedRegion"), told]).toEqual([
    "https://iot.example/other",
    "custom",
    1,
  ]);
  await endpoint.setEndpoint("https://iot.example");
  expect(await storage.getItem("selectedRegion")).toBe("northAmerica");
  expect(await storage.getItem("orvantaApiEndpoint")).toBe("https://iot.example");
});
