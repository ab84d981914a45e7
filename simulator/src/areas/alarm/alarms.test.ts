/*
 * Drives alarms through the HTTP routes with tokens of different demo users, and reads the results
 * back from the alarm lists and the audit log. The tests share one simulator, so each compares
 * with what it finds there or looks for its own entries instead of expecting an empty world. They
 * cover an alarm's life, who may reach what, paging, and the refusal of bad bodies.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";

/**
 * Holds fields of alarms and of audit entries alike; a given row has only those of its own kind.
 */
interface Row {
  id: { id: string };
  type: string;
  status: string;
  createdTime: number;
  actionType: string;
  userName: string;
  originatorLabel: string;
  entityId: { id: string };
}
interface Page {
  data: Row[];
  hasNext: boolean;
  totalElements: number;
}

const world = simulatorForTests();
const { get, post, signIn } = world;
const tokenOf = async (name: Parameters<typeof signIn>[0]) => (await signIn(name)).body.token;
const pageAt = async (path: string, token: string) => (await get(path, token)).body as unknown as Page;
const NEWEST = "sortProperty=createdTime&sortOrder=DESC";

test("an alarm lives from raised to cleared, and the trail tells who did what", async () => {
  const [dana, ada] = [await tokenOf("demo"), await tokenOf("admin")];
  const { alarms, devices, people } = world.simulator.world;
  const unread = async () => (await get("/api/notifications/unread/count", dana)).body as unknown as number;
  // The demo world may already have unread notifications, so only the difference counts.
  const before = await unread();

  const sensor = devices.named("KT1-4002")!.record;
  const { id } = alarms.raise("DEVICE", sensor, { type: "Too warm", severity: "MINOR" });
  expect(await unread()).toBe(before + 1);
  // Sorted by newest with one row a page, so the first row has to be the alarm just raised.
  const active = `/api/v2/alarms?pageSize=1&page=0&statusList=ACTIVE&${NEWEST}`;
  expect((await pageAt(active, dana)).data[0]).toMatchObject({
    type: "Too warm",
    status: "ACTIVE_UNACK",
    originatorLabel: "Office climate",
  });

  // Clearing comes twice on purpose: the second time has to succeed too, but change nothing.
  const steps = [
    ["ack", dana, undefined],
    ["comment", dana, { comment: { text: "Window closed" } }],
    [`assign/${people.demo.viewer.id}`, ada, undefined],
    ["clear", ada, undefined],
    ["clear", dana, undefined],
  ] as const;
  for (const [step, token, body] of steps) {
    expect((await post(`/api/alarm/${id}/${step}`, body, token)).status).toBe(200);
    // Gives each step a time of its own, so that the order of the trail below is certain.
    world.simulator.clock.advance(1000);
  }
  // The list may be empty by now, hence the optional access.
  expect((await pageAt(active, dana)).data[0]?.id.id).not.toBe(id);
  expect((await pageAt(`/api/alarm/DEVICE/${sensor.id}?pageSize=9&page=0`, dana)).data).toMatchObject([
    { status: "CLEARED_ACK", assignee: { firstName: "Vik" }, clearTs: expect.any(Number) },
  ]);

  const log = await pageAt(`/api/audit/logs?pageSize=50&page=0&${NEWEST}`, ada);
  // Getting Dana's token signed her in, and that is logged as well.
  expect(log.data).toContainEqual(
    expect.objectContaining({ actionType: "LOGIN", userName: "demo@kestrin.example" }),
  );
  const trail = log.data.filter(({ entityId }) => entityId.id === id);
  // Five steps leave four entries, the newest first: the second clearing adds none, and neither
  // does the raising, which no account did.
  expect(trail.map(({ actionType, userName }) => `${actionType} ${userName.split("@")[0]}`)).toEqual([
    "ALARM_CLEAR admin",
    "ALARM_ASSIGNED admin",
    "ADDED_COMMENT demo",
    "ALARM_ACK demo",
  ]);
});

test("a customer's user reaches the customer's own things, an administrator all", async () => {
  const [vik, ada] = [await tokenOf("viewer"), await tokenOf("admin")];
  const everything = "/api/v2/alarms?pageSize=500&page=0";
  const [own, all] = [await pageAt(everything, vik), await pageAt(everything, ada)];
  // An alarm from the demo world on a thing that doesn't belong to Vik's customer.
  const foreign = all.data.find(({ type }) => type === "Emergency stop pressed")!;
  expect(own.totalElements).toBeLessThan(all.totalElements);
  expect(own.data).not.toContainEqual(foreign);

  // An alarm of somebody else and a list for administrators are refused in the same form, the one
  // that `forbidden` makes.
  const refused = { status: 403, body: { status: 403, errorCode: 20, message: expect.any(String) } };
  expect(await post(`/api/alarm/${foreign.id.id}/ack`, undefined, vik)).toMatchObject(refused);
  expect(await get("/api/audit/logs?pageSize=1&page=0", vik)).toMatchObject(refused);
  expect(await get("/api/tenant/dashboards?pageSize=1&page=0", vik)).toMatchObject(refused);
  // The same request works for the administrator, so it was the caller that mattered and not the
  // state of the alarm.
  expect((await post(`/api/alarm/${foreign.id.id}/ack`, undefined, ada)).status).toBe(200);
});

test("pages lead through all entries once, in order", async () => {
  // Signing in comes before the loop because it adds to the log that is being paged. The text
  // filter would leave that entry out anyway.
  const ada = await tokenOf("admin");
  const found: Row[] = [];
  let page: Page;
  let number = 0;
  do {
    page = await pageAt(`/api/audit/logs?pageSize=37&page=${number++}&textSearch=alarm_&${NEWEST}`, ada);
    found.push(...page.data);
  } while (page.hasNext);

  // As many different ids as the reported total means that no entry was skipped between pages.
  expect(new Set(found.map(({ id }) => id.id)).size).toBe(page.totalElements);
  // With 37 entries or fewer a single page would do, and the test would say nothing about paging.
  expect(found.length).toBeGreaterThan(37);
  expect(found.every(({ actionType }) => actionType.startsWith("ALARM_"))).toBe(true);
  const times = found.map(({ createdTime }) => createdTime);
  // The past is made from random fractions, so this catches a time that wasn't rounded to whole
  // milliseconds.
  expect(times.every(Number.isInteger)).toBe(true);
  expect(times).toEqual(times.toSorted((a, b) => b - a));
});

// In turn: JSON that breaks off, a severity outside the known list, a title that isn't text, and a
// configuration that is a list.
test.each([
  ["/api/alarm", "{"],
  ["/api/alarm", { type: "Fire", severity: "LOUD" }],
  ["/api/dashboard", { title: 7 }],
  ["/api/dashboard", { title: "Empty", configuration: [] }],
])("%s refuses %j", async (path, body) => {
  const { status, body: refusal } = await post(path, body, await tokenOf("admin"));
  expect([400, 404]).toContain(status);
  // The status in the body has to repeat the one of the response.
  expect(refusal).toMatchObject({ status, message: expect.any(String) });
});
