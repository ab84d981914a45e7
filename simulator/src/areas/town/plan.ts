import { GROUNDS, outline, RAILWAY, useOf } from "./blocks";
import { place, RIVER, seaDepth, SHORE } from "./land";
import { noise } from "./noise";
import { span, type Point } from "./plane";
import { planStreets, REACH } from "./roads";

/** A long line in short pieces: a tile takes only those near it. */
const pieces = (first: number, last: number, at: (along: number) => Point) =>
  span(first, last).map((start) => span(0, 4).map((step) => at(start + step / 4)));

const pond = ({ u, v, wide, high }: (typeof GROUNDS)[number]) =>
  span(0, 39).map((step) => {
    const [east, south] = [Math.cos((step * Math.PI) / 20), Math.sin((step * Math.PI) / 20)];
    const size = 0.17 + 0.08 * noise(east * 1.3 + u, south * 1.3, 22);
    return place(u + wide * (0.55 + east * size), v + high * (0.62 + south * size * 0.8));
  });

const walk = ({ u, v, wide, high }: (typeof GROUNDS)[number]) =>
  span(0, 48).map((step) => {
    const [east, south] = [Math.cos((step * Math.PI) / 24), Math.sin((step * Math.PI) / 24)];
    const size = 0.38 + 0.06 * noise(east * 1.5 + v, south * 1.5, 23);
    return place(u + wide * (0.5 + east * size), v + high * (0.5 + south * size));
  });

function drawPlan() {
  const parks = GROUNDS.filter(({ use }) => use === "park");
  const mole = (v: number, turn: number) =>
    span(0, 12).map((step) =>
      place(SHORE + 0.4 + 5.4 * Math.sin(step / 9), v + turn * (1 - Math.cos(step / 9))),
    );
  return {
    streets: planStreets(),
    blocks: span(-64, SHORE - 1).flatMap((u) =>
      span(-64, 64).flatMap((v) => {
        const use = useOf(u, v);
        return use ? [{ u, v, use, path: outline(u, v, 1, 1) }] : [];
      }),
    ),
    river: pieces(-4 * REACH, SHORE, (u) => place(u, RIVER + 0.5)),
    railway: pieces(-REACH, REACH, (v) => place(RAILWAY + 0.5, v)).filter(
      ([start]) => seaDepth(...start!) < -150,
    ),
    ponds: parks.filter(({ wide, name }) => wide > 2 && name !== "Cricket Ground").map(pond),
    walks: parks.map(walk),
    piers: [
      ...[4.6, 5.8, 7].map((v) => outline(SHORE + 0.4, v, 2.3, 0.5)),
      ...span(0, 5).map((index) => outline(SHORE + 0.4, -1.6 + index * 0.5, 1.1, 0.05)),
    ],
    moles: [mole(-3, 5), mole(9.5, -6)],
  };
}

let plan: ReturnType<typeof drawPlan> | undefined;

/** Created when first needed, once for the process. */
export const townPlan = () => (plan ??= drawPlan());
