/*
 * Checks the brand backend's rules through its HTTP interface: moving between sites, blocked
 * accounts, conflicting dashboard saves, the right to rename, and plan limits. The tests sign in
 * as demo accounts and send the token with each request that needs one. Where a rule depends on a
 * setting, the test changes it directly in the simulator's world or through a `/simulator`
 * control, then looks at the status and error code.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "./testing";

const world = simulatorForTests();
const { get, post, signIn } = world;
const tokenOf = async (name: Parameters<typeof signIn>[0]) => (await signIn(name)).body.token;

const deviceNames = async (token: string) => {
  const { body } = await get("/brand/api/devices", token);
  return (body as unknown as { devices: { name: string }[] }).devices.map(({ name }) => name);
};

test("a user works in another site of the company and comes back", async () => {
  const home = await tokenOf("demo");
  const [plant, warehouse] = world.simulator.world.people.company.sites;
  // The empty default is for the type checker: a site taken from the list by position may be
  // undefined.
  const enter = (id = "", token: string) => post(`/brand/api/company/sites/${id}/session`, {}, token);

  const { body: there } = await enter(warehouse?.id, home);
  // A session in another site comes without a refresh token; the return to the home site below
  // brings one again.
  expect(there).toMatchObject({ site: { ...warehouse, home: false }, refreshToken: null });
  expect(await deviceNames(there.token)).toContain("KC8-1002");
  expect(await deviceNames(there.token)).not.toContain("KC8-1001");
  expect((await get("/brand/api/company/sites", there.token)).body).toMatchObject({
    sites: [{ current: false }, { current: true }],
  });

  const { body: back } = await enter(plant?.id, there.token);
  expect(back).toMatchObject({ site: { home: true }, refreshToken: expect.any(String) });
  expect(await deviceNames(back.token)).toContain("KC8-1001");

  expect(await enter(warehouse?.id, await tokenOf("viewer"))).toMatchObject({
    status: 403,
    body: { error: "not_allowed" },
  });
});

test("an account that is not in order gets no further than its own settings", async () => {
  // Signing in still yields a token for a suspended account; the refusal comes with the first
  // request for data.
  expect(await get("/brand/api/devices", await tokenOf("suspended"))).toMatchObject({
    status: 401,
    body: { error: "account_suspended" },
  });

  world.simulator.world.gate.requireSecondFactor(true);
  const dana = await tokenOf("demo");
  expect(await get("/brand/api/devices", dana)).toMatchObject({
    status: 403,
    body: { error: "two_factor_required" },
  });
  // This route stays open without the second factor, so that the user can learn that one is
  // required.
  expect(await get("/brand/api/security/me", dana)).toMatchObject({
    status: 200,
    body: { required: true, enabled: false },
  });
  expect((await get("/brand/api/health")).status).toBe(200);
});

test("whoever saves a dashboard over a newer version is told of it", async () => {
  const [dana, ada] = [await tokenOf("demo"), await tokenOf("admin")];
  const { world: inside } = world.simulator;
  const { id } = [...inside.dashboards.all.values()][0]!;
  // `base` is the time of the version that the editor started from, and `ts` that of the new one.
  // Ada's save on 0 makes 1000 the current version, so Dana's save on 0 conflicts, and her save on
  // 1000 passes.
  const save = (token: string, base: number, ts: number) =>
    world.put(
      `/brand/api/dashboards/${id}`,
      { title: "Plant", configuration: { kestrinRevisions: [{ ts, cfg: "" }] }, base },
      token,
    );

  expect((await save(ada, 0, 1000)).status).toBe(200);
  expect(await save(dana, 0, 2000)).toMatchObject({
    status: 409,
    body: {
      error: "dashboard_changed",
      details: { by: "admin@kestrin.example", savedAt: 1000, configuration: { kestrinRevisions: [{}] } },
    },
  });
  expect((await save(dana, 1000, 2000)).status).toBe(200);
});

test("a dashboard's new title needs the right to rename", async () => {
  const theo = await tokenOf("editOnly");
  const { id, title } = world.simulator.world.designs.factoryFloor;
  const saveAs = (name: string) =>
    world.put(`/brand/api/dashboards/${id}`, { title: name, configuration: {}, base: 0 }, theo);
  expect((await saveAs("Mine now")).status).toBe(403);
  // Each save carries a title, so the right to rename matters only when the title differs from the
  // stored one.
  expect((await saveAs(title)).status).toBe(200);
});

test("the plan refuses what is over its limit, and what an account is not entitled to", async () => {
  const dana = await tokenOf("demo");
  const create = () => post("/brand/api/dashboards", { title: "Mine", configuration: {} }, dana);
  // Leaves room for exactly one more: with 4 dashboards the limit is 5, the first creation fills
  // it, and the second is refused with 5 used.
  const limit = world.simulator.world.dashboards.all.size + 1;
  await post("/simulator/limits", { dashboards: limit });
  expect((await create()).status).toBe(200);
  expect(await create()).toMatchObject({
    status: 402,
    body: { error: "quota_exceeded", details: { used: limit, limit } },
  });

  await post("/simulator/withhold", { email: "demo@kestrin.example", features: ["dash.create"] });
  // The quota is still used up here, yet the answer is 403 and not 402: the entitlement is checked
  // before the quota.
  expect(await create()).toMatchObject({
    status: 403,
    body: { error: "feature_not_entitled", details: { feature: "dash.create" } },
  });
});
