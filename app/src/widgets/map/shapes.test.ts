/*
 * Checks the GeoJSON made from shapes and trails without drawing a map: which geometry comes out
 * of incomplete input, how trails fade, and which of their points are kept.
 */
import { expect, test } from "vitest";
import { circlePoints } from "./geo";
import { shapeFeatures, trailFeatures, type MapShape } from "./shapes";

/**
 * The squares keep the three places off one line, so they span a real triangle.
 */
const [a, b, c] = [0, 1, 2].map((step) => ({ lat: step, lng: step * step })) as [never, never, never];

test.each<[MapShape, string | undefined]>([
  [{ line: [a] }, undefined],
  [{ polygon: [a, b] }, "LineString"],
  [{ polygon: [a, b, { lat: Number.NaN, lng: 0 }] }, "LineString"],
  [{ polygon: [a, b, c] }, "Polygon"],
  [{ circle: a, radius: 0 }, undefined],
  [{ circle: a, radius: 10 }, "Polygon"],
])("%j is drawn as %s", (shape, type) =>
  expect(shapeFeatures([shape], String).features[0]?.geometry.type).toBe(type),
);

test("a circle is round on the ground, also far north", () => {
  // Four points start at north and go on to east. 1112 metres are 0.01 degrees of latitude, but
  // 0.02 of longitude at 60 degrees north, where cos is 0.5.
  const [north, east] = circlePoints({ lat: 60, lng: 10 }, 1112, 4);
  expect([north?.lat, east?.lng]).toEqual([expect.closeTo(60.01, 4), expect.closeTo(10.02, 4)]);
});

test.each([
  [1, []],
  [2, [0.375]],
  [3, [0.467, 0.283]],
])("a trail of %i places fades toward its past", (length, shades) => {
  const trail = Array.from({ length }, (_, lng) => ({ lat: 0, lng }));
  expect(trailFeatures([trail, trail])).toMatchObject({
    features: shades.map((shade) => ({ properties: { opacity: expect.closeTo(shade) } })),
  });
});

test.each([
  ["a straight street", { lat: 0, lng: 0.019 }, 2],
  ["a corner", { lat: 0.001, lng: 0.019 }, 3],
  ["a way there and back", { lat: 0, lng: 0.025 }, 3],
])("a trail keeps what shows of %s", (_, between, kept) => {
  // The trail ends at 0.020. Step 19 is 0.019 anyway, so the first case changes nothing, while
  // 0.025 overshoots the end and makes a turning point.
  const trail = Array.from({ length: 21 }, (_, step) => ({ lat: 0, lng: step / 1000 })).with(19, between);
  expect(trailFeatures([trail]).features[0]).toMatchObject({ geometry: { coordinates: [{ length: kept }] } });
});
