/*
 * Follows one home customer over HTTP from sign-up through the mailed activation link to its first
 * reads, then checks the separation from the company in both directions.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";

const at = simulatorForTests();

test("a new home has a customer of its own, and sees nothing of the company's", async () => {
  const email = "noa@home.example";
  await at.post("/brand/api/signup", {
    kind: "home",
    firstName: "Noa",
    lastName: "Berg",
    email,
    phone: "+49",
  });
  const { outbox, people } = at.simulator.world;
  // The activation token is taken from the mail, as the reply to the sign-up only tells whether
  // the account is pending.
  const activateToken = new URL(outbox.to(email)[0]?.link ?? "").searchParams.get("activateToken");
  const { token } = (await at.post("/api/noauth/activate", { activateToken, password: "Noas-home-1" })).body;
  const read = async (path: string) => (await at.get(path, token)).body;

  const { customerId } = people.byEmail(email)!;
  expect(await read(`/api/customer/${customerId}`)).toMatchObject({ title: "Noa Berg" });
  const dashboards = `/api/customer/${customerId}/dashboards?pageSize=10&page=0`;
  expect(await read(dashboards)).toMatchObject({ totalElements: 0 });
  // `toMatchObject` also compares the length of arrays, so an empty one here means that there are
  // no entries.
  expect(await read("/brand/api/cameras")).toMatchObject({ cameras: [] });
  expect(await read("/brand/api/company/sites")).toMatchObject({ sites: [], people: {}, limit: { used: 0 } });
  expect(await read("/brand/api/automations")).toMatchObject({ automations: [], quota: { used: 0 } });
  // The policy that is part of the service.
  expect(await read("/brand/api/alarms/policies")).toMatchObject({ policies: [{ isSystemTemplate: true }] });

  const own = { name: "Night", tiers: [{ afterMin: 0, title: "Wake me" }] };
  await at.post("/brand/api/alarms/policies", own, token);
  const company = await at.get("/brand/api/alarms/policies", (await at.signIn()).body.token);
  // The title occurs only in the home's policy, so searching the whole reply of the company's
  // account is enough.
  expect(JSON.stringify(company.body)).not.toContain("Wake me");
});
