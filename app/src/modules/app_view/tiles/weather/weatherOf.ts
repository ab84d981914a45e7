import { clamp, round } from "@/utils/round";
import { numberOrNull } from "../../values/numbers";
import { valueText } from "../../values/transform";

/** In the order of the numbers that devices report. */
const weathers = ["sunny", "cloudy", "rainy", "snowy"] as const;
export type Weather = (typeof weathers)[number];

/** The first match counts: "sun and clouds" is cloudy. */
const words: readonly (readonly [string, Weather])[] = [
  ["rain", "rainy"],
  ["snow", "snowy"],
  ["cloud", "cloudy"],
  ["sun", "sunny"],
  ["clear", "sunny"],
];

/** Nothing for a reading that is no number and holds no known word. */
export const weatherOf = (value: unknown): Weather | undefined => {
  const number = numberOrNull(value);
  if (number !== undefined) return weathers[clamp(round(number), 0, weathers.length - 1)];
  const text = valueText(value).toLowerCase();
  return words.find(([word]) => text.includes(word))?.[1];
};
