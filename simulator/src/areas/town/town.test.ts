/*
 * Checks the tiles through the running simulator, and the projection, plan and routes directly.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";
import { seaDepth } from "./land";
import { streetNetwork, TOWN_CENTER, wayBetween } from "./network";
import { townPlan } from "./plan";
import { frameOf, toLatLng } from "./plane";

const server = simulatorForTests();
const tile = (name: string) => fetch(`${server.simulator.url}/tiles/${name}.png`);

// The last name is the bottom row of its zoom: 2 ** 19 is 524288, and rows count from 0. "PNG" is
// bytes 1 to 3 of the file's signature.
test.each(["0/0/0", "4/11/7", "15/23571/14467", "19/377142/231474", "19/0/524287"])(
  "tile %s is a picture",
  async (name) => {
    const reply = await tile(name);
    expect(reply.headers.get("content-type")).toBe("image/png");
    expect(Buffer.from(await reply.arrayBuffer()).toString("latin1", 1, 4)).toBe("PNG");
  },
);

// Zoom 2 has columns 0 to 3, so 4 is already outside.
test.each(["20/0/0", "2/4/0", "2/-1/0", "-2/1/0", "a/b/c"])("there is no tile %s", async (name) =>
  expect((await tile(name)).status).toBe(404),
);

// Column 3 of 4 starts at three quarters of 360 degrees, which is 270 - 180 = 90 east.
test("tiles lie where every map expects them", () => {
  const { x, y } = frameOf(2, 3, 1);
  expect(toLatLng([x, y])).toEqual({ lat: expect.closeTo(66.51326, 5), lng: expect.closeTo(90, 5) });
});

test("no street runs through the sea", () =>
  expect(townPlan().streets.filter(({ path }) => path.some((point) => seaDepth(...point) > 0))).toEqual([]));

test("ways lead from the middle to all parts of the town without a jump", () => {
  // Each street has to begin where the one before ended, which fails if wayBetween leaves a street
  // unturned.
  for (const goal of streetNetwork().crossings.filter((_, index) => index % 200 === 0)) {
    let here = TOWN_CENTER;
    for (const { path } of wayBetween(TOWN_CENTER, goal)) {
      expect(path[0]).toEqual({ lat: expect.closeTo(here.lat, 7), lng: expect.closeTo(here.lng, 7) });
      here = path.at(-1)!;
    }
    expect(goal).toMatchObject(here);
  }
});
