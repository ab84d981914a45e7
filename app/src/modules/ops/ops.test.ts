import { expect, it } from "vitest";
import { S } from "@/generated/S";
import { answering } from "@/utils/testing/answering";
import { askOps } from "./askOps";
import { attentionCount, fetchSummary, mttaText } from "./summary";

it("counts what needs attention, and an odd figure as none", async () => {
  const { backend } = answering({
    runs24h: { failed: 2, successRate: 99.6 },
    recipes: "odd",
    escalation: { activeUnacked: "3", mttaMin: 59.9 },
    maintenance: { overdue: 1 },
  });
  const summary = (await fetchSummary(backend))!;
  expect([attentionCount(summary), summary.runs.successRate]).toEqual([3, 99]);
  expect([summary.escalation.mttaMin, 60, 125, undefined].map(mttaText)).toEqual([
    "59m",
    "1.0h",
    "2.1h",
    "—",
  ]);
  await expect(fetchSummary(answering([]).backend)).rejects.toThrow("no object");
});

it.each([
  [200, { answer: "Tried", executed: { detail: "Failed" } }, { text: "Tried", detail: "Failed", ok: false }],
  [200, {}, { text: "(no answer)" }],
  [200, [], { text: "Couldn’t reach the assistant." }],
  [402, {}, { text: "AI is not enabled on your plan." }],
  [400, {}, { text: "Couldn’t reach the assistant.", detail: undefined }],
  [500, {}, { text: "Couldn’t reach the assistant.", detail: S.cmMaybeDone }],
])("has a line for the answer %d %j", async (status, reply, line) =>
  expect(await askOps(answering(reply, status).backend, "Hello")).toMatchObject(line),
);
