import { expect, test } from "vitest";
import { DEMO_PASSWORD } from "../../people/demoAccounts";
import { simulatorForTests } from "../../../testing";

const at = simulatorForTests();
const users = "/brand/api/company/users";
const kim = { email: "kim@example.com", role: "member", sendActivationMail: false };
const tokenOf = async (name: Parameters<typeof at.signIn>[0]) => (await at.signIn(name)).body.token;

test.each([
  ["viewer", kim, "forbidden"],
  ["admin", kim, "no_account"],
  ["shiftLead", { ...kim, role: "company_admin" }, "forbidden"],
  ["demo", { ...kim, role: "owner" }, "bad_role"],
  ["demo", { ...kim, email: "viewer@kestrin.example" }, "already_member"],
] as const)("%s may not invite %j", async (name, invitation, error) => {
  expect((await at.post(users, invitation, await tokenOf(name))).body).toMatchObject({ error });
});

test("the plan's seats are kept", async () => {
  const { plan, staff } = at.simulator.world;
  plan.setLimit("users", staff.all().length);
  expect((await at.post(users, kim, await tokenOf("demo"))).body).toMatchObject({ error: "limit_reached" });
});

test("a new link ends the old one", async () => {
  const token = await tokenOf("demo");
  const first = await at.post(users, kim, token);
  const { id } = at.simulator.world.people.byEmail(kim.email)!;
  const second = await at.post(`${users}/${id}/activation`, undefined, token);
  const activate = async ({ body }: { body: object }) => {
    const activateToken = /activateToken=([\w-]+)/.exec(JSON.stringify(body))?.[1];
    return (await at.post("/api/noauth/activate", { activateToken, password: DEMO_PASSWORD })).status;
  };
  expect([await activate(first), await activate(second)]).toEqual([404, 200]);
});

test("who has handed the company over can't take it back", async () => {
  const { demo, viewer } = at.simulator.world.people.demo;
  const [token, viewers] = [await tokenOf("demo"), await tokenOf("viewer")];
  const handOver = async (toUserId: string, by: string) =>
    (await at.post("/brand/api/company/ownership", { toUserId }, by)).status;
  expect([
    await handOver(viewer.id, token),
    await handOver(demo.id, token),
    await handOver(demo.id, viewers),
  ]).toEqual([200, 400, 200]);
});

test("the demand for two-step sign-in stops those who have none", async () => {
  await at.put("/brand/api/company/security", { require2fa: true }, await tokenOf("demo"));
  expect((await at.get(users, await tokenOf("viewer"))).body).toEqual({ error: "two_factor_required" });
});
