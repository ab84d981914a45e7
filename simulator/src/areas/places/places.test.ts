/*
 * Asks for the downtime of two sites and checks that the separate breakdowns in one reply add up
 * to the same totals.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";

const server = simulatorForTests();

interface Reply {
  to: number;
  shifts: { list: unknown[]; perShift: { downMs: number }[] };
  totals: { downMs: number };
  pareto: { ms: number; count: number }[];
  stops: { id: string }[];
}

const sum = (values: number[]) => values.reduce((all, value) => all + value, 0);

test("shifts, bars and totals tell of the same stops, and only to those who see the site", async () => {
  const [admin, demo] = [(await server.signIn("admin")).body.token, (await server.signIn()).body.token];
  const { sites } = server.simulator.world.people.company;
  const address = (at: number) => `/brand/api/estate/downtime?site=${sites[at]?.id}&days=30`;
  for (const at of [0, 1]) {
    const { shifts, totals, pareto, stops } = (await server.get(address(at), admin)).body as unknown as Reply;
    // Without this, the sums below would also agree for an empty report, as zero equals zero.
    expect(stops.length).toBeGreaterThan(50);
    // The second site has no shifts, yet its `perShift` times must still add up to the total.
    expect(shifts.list).toHaveLength(at === 0 ? 3 : 0);
    expect(sum(shifts.perShift.map(({ downMs }) => downMs))).toBe(totals.downMs);
    expect(sum(pareto.map(({ ms }) => ms))).toBe(totals.downMs);
    expect(sum(pareto.map(({ count }) => count))).toBe(stops.length);
  }
  // The default sign-in doesn't see the second site and is refused.
  expect((await server.get(address(1), demo)).status).toBe(404);
});
