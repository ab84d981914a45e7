/*
 * Checks the alarm and escalation calls against a backend that records requests and gives a fixed
 * reply. One half covers what is sent, the other what is made of replies that are incomplete, odd
 * or of the wrong shape.
 */
import { expect, test } from "vitest";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { answering } from "@/utils/testing/answering";
import { AlarmApi } from "./AlarmApi";
import { defaultQuery, deviceQuery } from "./AlarmQuery";
import { EscalationApi } from "./escalation/EscalationApi";

// The first column is both the test's name and the exact request expected. Blank searches and
// reasons are left out, others are trimmed, and ids are encoded, so "../raise" stays one segment
// of the path.
test.each<[string, (backend: KestrinBackend) => Promise<unknown>]>([
  [
    "GET /api/alarms/list?status=active&sort=severity&page=2&pageSize=25",
    (backend) => AlarmApi.list(backend, { ...defaultQuery, search: "   " }, 2),
  ],
  [
    "GET /api/alarms/list?status=any&sort=newest&page=0&pageSize=25&device=d1&search=pump%207",
    (backend) => AlarmApi.list(backend, { ...deviceQuery("d1"), search: " pump 7 " }),
  ],
  ["GET /api/alarms/counts", (backend) => AlarmApi.counts(backend)],
  ["POST /api/alarms/..%2Fraise/ack {}", (backend) => AlarmApi.ack(backend, "../raise")],
  ['POST /api/alarms/a/assign {"userId":null}', (backend) => AlarmApi.assign(backend, "a", undefined)],
  ['POST /api/alarms/a/shelve {"minutes":15}', (backend) => AlarmApi.shelve(backend, "a", 15, "  ")],
  ["DELETE /api/alarms/policies/a%2Fb%3F", (backend) => EscalationApi.delete(backend, "a/b?")],
])("%s", async (request, call) => {
  // One reply serves all the calls: lists need `items`, and `counts` fails without `active`.
  const { backend, sent } = answering({ items: [], active: 0 });
  await call(backend);
  expect(sent).toEqual([request]);
});

test("what is missing or odd in a reply has its default", async () => {
  // An empty label gives way to the name, the text "true" doesn't count as true, and a time out of
  // range becomes 0. The empty object shows the defaults alone.
  const items = [{ id: 12, device: { label: "", name: "KS1" }, acknowledged: "true", startTs: 1e30 }, {}];
  const { backend } = answering({ items, people: [{ id: 1, email: "a@b.example" }, { id: 2 }] });
  expect((await AlarmApi.list(backend, defaultQuery)).items).toMatchObject([
    {
      id: "12",
      type: "Alarm",
      severity: "INDETERMINATE",
      deviceName: "KS1",
      acknowledged: false,
      startTs: 0,
    },
    { deviceName: "Device" },
  ]);
  expect((await AlarmApi.assignees(backend, "a")).map(({ name }) => name)).toEqual(["a@b.example", "?"]);
});

// A reply without a proper list must fail. Read as an empty list, it would tell people that there
// are no alarms.
test.each([[[]], ["busy"], [{ items: {}, escalations: {} }]])("%j does not pass for calm", async (reply) => {
  const { backend } = answering(reply);
  await expect(AlarmApi.list(backend, defaultQuery)).rejects.toThrow("The reply");
  await expect(EscalationApi.escalations(backend)).rejects.toThrow("The reply");
});

// Only a limit that is reached counts as full: 3 of 3 does, 2 of 3 doesn't, and a limit of -1
// never fills up, even with 9 used.
test.each([
  [{ used: 3, limit: 3 }, 3],
  [{ used: 2, limit: 3 }, undefined],
  [{ used: 9, limit: -1 }, undefined],
])("with the quota %j the plan is full at %s", async (quota, fullAt) => {
  expect((await EscalationApi.policies(answering({ policies: [], quota }).backend)).fullAt).toBe(fullAt);
});
