/*
 * Runs the alarms tile against a made-up server with 400 alarms, one of them critical, and expects
 * that one on top however the server sorts severities.
 */
import { OrvantaError, type AlarmQueryV2 } from "@kestrin/client";
import { expect, test } from "vitest";
import { widgetOf } from "../../testing";
import { showTiles } from "../testing";

/**
 * From lightest to gravest, so the index is the weight. Sorted by name, CRITICAL comes first
 * instead of last, and the direction that brings it to the top is reversed.
 */
const byWeight = ["INDETERMINATE", "WARNING", "MINOR", "MAJOR", "CRITICAL"];

test.each([
  ["weight", byWeight],
  ["name", byWeight.toSorted()],
  ["time alone", undefined],
])("all alarms count, and a critical one stays on top, on a server that orders by %s", async (_, order) => {
  const alarms = Array.from({ length: 400 }, (__, at) => {
    // With 399 the newest, 250 has 149 newer alarms before it: within a page of 200, but beyond
    // the 50 rows shown.
    const [severity, type] = at === 250 ? ["CRITICAL", "Fire"] : ["MINOR", `Draught ${at}`];
    return { id: { id: String(at) }, severity, type, createdTime: at, cleared: false };
  });
  const answer = ({ pageLink: { pageSize, sortOrder } }: AlarmQueryV2) => {
    const [sign, isBySeverity] = [
      sortOrder?.direction === "DESC" ? -1 : 1,
      sortOrder?.property === "severity",
    ];
    // The row without an order is a server that refuses to sort by severity.
    if (isBySeverity && !order) throw new OrvantaError("Invalid sort property", { status: 400 });
    const rank = (alarm: (typeof alarms)[0]) =>
      isBySeverity ? order!.indexOf(alarm.severity) : alarm.createdTime;
    const data = alarms.toSorted((a, b) => sign * (rank(a) - rank(b))).slice(0, pageSize);
    return { data, totalElements: alarms.length, totalPages: 2, hasNext: true };
  };
  showTiles([widgetOf("alarms")], { alarms: answer });
  const lines = () => [...document.querySelectorAll("[data-widget] li")].map((line) => line.textContent);
  await expect.poll(() => lines()[0]).toContain("Fire");
  expect(lines()).toHaveLength(50);
  // The heading is followed by the server's total, not by the 50 rows.
  expect(document.querySelector("[data-widget]")?.textContent).toContain("Alarms400");
});
