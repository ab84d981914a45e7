/*
 * Pins the sentence read out for a chart: missing and non-finite readings are skipped, and 250.4
 * loses its decimal because it reaches 100.
 */
import { expect, test } from "vitest";
import { chartSentence } from "./KsChartSemantics";

test.each([
  [[undefined, 3, 250.4, 7.26], "Load: from 3% to 250%, latest 7.3%"],
  [[-2.25, null, Number.NaN], "Load: from -2.3% to -2.3%, latest -2.3%"],
  [[null, Number.NaN, Number.POSITIVE_INFINITY], "Load: no readings yet"],
])("a chart of %j is read out in one sentence", (values, sentence) => {
  expect(chartSentence("Load", values, "%")).toBe(sentence);
});
