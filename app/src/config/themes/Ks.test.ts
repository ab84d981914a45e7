/*
 * Checks column counts and computed colours, partly against exact values and partly against a
 * minimum contrast of 4.6.
 */
import { expect, test } from "vitest";
import { accentGradient, contrast, deep, gridColumns, ink, mix, onColor, palette, readable } from "./Ks";

test.each([
  [719, 2],
  [720, 3],
  [1079, 3],
  [1080, 4],
])("a window %i wide has %i columns", (width, columns) => {
  expect(gridColumns(width)).toBe(columns);
});

test.each(Object.entries(palette))("ink of %s reads well on its own tint in both themes", (_, color) => {
  // Rebuilds the surface that `readable` aims at. Its search ends after 19 steps even if the
  // contrast is still too low.
  expect(contrast(readable(color, false), mix("#ffffff", color, 0.2))).toBeGreaterThanOrEqual(4.6);
  expect(contrast(readable(color, true), mix("#181c28", color, 0.2))).toBeGreaterThanOrEqual(4.6);
});

test("ink leaves a colour that reads well as it is, in each theme for itself", () => {
  expect(ink("#0b1020")).toMatch(/^light-dark\(#0b1020, (?!#0b1020)/);
});

test("computed colours", () => {
  // Red, for example: 74 * 0.58 + 255 * 0.42 = 150.02, which rounds to 150, or 96 in hex.
  expect(mix("#4a6cff", "#ffffff", 0.42)).toBe("#96aaff");
  expect(deep("#ffffff")).toBe("#91939b");
  expect(accentGradient("#4a6cff")).toBe("linear-gradient(135deg, #4a6cff, #5c66ff)");
  expect([onColor(palette.warning), onColor(palette.brand)]).toEqual(["#11151f", "#ffffff"]);
});
