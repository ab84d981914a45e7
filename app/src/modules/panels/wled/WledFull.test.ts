/*
 * Checks how a light's reply is read, how a number for a new preset is found and how commands are
 * limited to valid ranges. The replies hold just the fields under test, so the defaults for all
 * others are used along the way.
 */
import { expect, test } from "vitest";
import { freePreset, hexOf, segmentOf, wledColor, wledFullFrom, wledNightlight } from "./WledFull";

// Channels are clamped, so 300 and -5 become ff and 00. Fewer than three channels give white. The
// first entry of `col` that is a list is used, which skips "red", and the text "7" isn't taken as
// a number but as 0.
test.each([
  [[[300, -5, 20]], "#ff0014", 0],
  [[[10, 20]], "#ffffff", 0],
  [["red", [1, "7", 3, 40]], "#010003", 40],
  [undefined, "#ffffff", 0],
])("the colours %j are %s with a white of %d", (col, color, white) => {
  // No segment has the id 7, so this also tests the fallback to the first one.
  const segment = segmentOf(wledFullFrom({ state: { seg: [{ id: 2, col }] } }), 7)!;
  expect([hexOf(segment.primary), segment.white]).toEqual([color, white]);
});

// Ids outside 1 to 250, such as 0 and 300, block nothing. With all 250 taken there is no free
// number.
test.each([
  [[4, 1, 2], 3],
  [[0, 300], 1],
  [Array.from({ length: 250 }, (_, at) => at + 1), undefined],
])("a new preset takes the first free number (%#)", (ids, free) => {
  expect(freePreset(wledFullFrom({ presets: ids.map((id) => ({ id })) }))).toBe(free);
});

test("commands hold only what a light takes", () => {
  // Without a white level the colour has three values, not a fourth of 0.
  expect(wledColor(1, { r: 1, g: 2, b: 3 })).toEqual({ seg: [{ id: 1, col: [[1, 2, 3]] }] });
  // Each value is moved to the nearest end of its range: a duration of 0 becomes 1, mode 7 becomes
  // 3.
  expect(wledNightlight({ on: true, duration: 0, mode: 7, targetBrightness: 300 })).toEqual({
    nl: { on: true, dur: 1, mode: 3, tbri: 255 },
  });
});
