import { numberText } from "@/utils/format";

/** Characters of a figure that stand still, or that take the place of `before`. */
export interface Run {
  readonly text: string;
  readonly before?: string;
}

export const isNumber = (text: string): boolean => /^[-−+]?\d[\d.,:\s]*[%°]?$/.test(text);

const numberIn = (text: string) => {
  const point = numberText(0.5, 1).charAt(1);
  const [whole = "", fraction = ""] = text.split(point).map((part) => part.replace(/\D/g, ""));
  return (/^[-−]/.test(text) ? -1 : 1) * Number(`${whole}.${fraction}`);
};

export const hasFallen = (before: string, text: string): boolean =>
  isNumber(before) && isNumber(text) && numberIn(text) < numberIn(before);

/** Numbers are compared digit by digit from their ends. Words roll whole: many scripts join their letters. */
export const runsOf = (before: string, text: string): Run[] => {
  if (!isNumber(before) || !isNumber(text)) return [{ text, before }];
  const old = before.padStart(text.length).slice(-text.length);
  const runs: Run[] = [];
  for (let place = 0; place < text.length; place++) {
    const [now, was] = [text.charAt(place), old.charAt(place)];
    const joins = runs.length > 0 && (runs.at(-1)?.before === undefined) === (now === was);
    const run = joins ? runs.pop() : undefined;
    runs.push({ text: (run?.text ?? "") + now, ...(now !== was && { before: (run?.before ?? "") + was }) });
  }
  return runs;
};
