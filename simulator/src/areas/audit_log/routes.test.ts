/*
 * Checks the two logs through their HTTP calls: who is let in, which queries are refused, and what
 * a failed device command leaves behind.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";
import { accountOf } from "../people/people";

const at = simulatorForTests();

test("the feed and the change log are for those who may come in, and refuse what makes no sense", async () => {
  const [dana, sue] = [(await at.signIn()).body.token, (await at.signIn("suspended")).body.token];
  // Asks the same path as both people and returns the statuses in that order, Dana's first.
  const statuses = async (path: string) =>
    (await Promise.all([dana, sue].map((token) => at.get(`/brand${path}`, token)))).map(
      ({ status }) => status,
    );
  expect(await statuses("/api/devices/activity?limit=40&kinds=alarm")).toEqual([200, 401]);
  expect(await statuses("/api/audit")).toEqual([200, 401]);
  // The entityId is missing, which is a 400 for Dana. The suspended account still gets 401,
  // because the gate answers before the route looks at the query.
  expect(await statuses("/api/audit/versions?entity=recipe")).toEqual([400, 401]);
  expect(await statuses("/api/devices/activity?before=soon")).toEqual([400, 401]);
});

test("the audit log tells of a command that failed, without its values", async () => {
  const { devices, people, clock } = at.simulator.world;
  const device = devices.named("KC8-1001")!;
  device.disconnect();
  // Moves the time on, so that the failed call is later than whatever was logged before it.
  clock.advance(1);
  const call = device.call(
    "setConfig",
    { section: "wifi", password: "hush" },
    1000,
    accountOf(people.demo.demo),
  );
  await expect(call).rejects.toMatchObject({ status: 409 });

  const { token } = (await at.signIn("admin")).body;
  // One entry per page, newest first, gives just the latest match. Searching for RPC keeps out the
  // admin's own sign-in, which came after the call.
  const query = "pageSize=1&page=0&textSearch=RPC&sortProperty=createdTime&sortOrder=DESC";
  const { body } = await at.get(`/api/audit/logs?${query}`, token);
  expect(body).toMatchObject({ data: [{ entityName: "KC8-1001", actionStatus: "FAILURE" }] });
  expect(JSON.stringify(body)).not.toContain("hush");
});
