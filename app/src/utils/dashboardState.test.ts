/*
 * Decodes the state again and compares its JSON as text, so the order of the keys counts too.
 */
import { DeviceId } from "@kestrin/client";
import { expect, test } from "vitest";
import { createDashboardEntityState } from "./dashboardState";

/**
 * Undoes only the URL encoding and Base64, which leaves one character for each byte.
 */
const decoded = (state: string) => atob(decodeURIComponent(state));

test("a dashboard opens on an entity, in a state when one is named", () => {
  const pump = DeviceId("7");
  // JSON.stringify drops undefined fields, so without a stateId there is no "id" before the
  // params.
  expect(decoded(createDashboardEntityState(pump))).toBe(
    `[{"params":{"entityId":{"entityType":"DEVICE","id":"7"}}}]`,
  );
  expect(decoded(createDashboardEntityState(pump, { entityName: "Pump", stateId: "details" }))).toBe(
    `[{"id":"details","params":{"entityId":{"entityType":"DEVICE","id":"7"},"entityName":"Pump"}}]`,
  );
  // ü is C3 BC in UTF-8, and each of the two is encoded again.
  expect(decoded(createDashboardEntityState(undefined, { entityName: "ü" }))).toContain(`"\xC3\x83\xC2\xBC"`);
});
