type Operator = (left: number, right: number) => number | boolean;

/** The lowest precedence first. */
const LEVELS: readonly Readonly<Record<string, Operator>>[] = [
  { "||": (a, b) => a !== 0 || b !== 0 },
  { "&&": (a, b) => a !== 0 && b !== 0 },
  { "==": (a, b) => a === b, "!=": (a, b) => a !== b },
  { "<": (a, b) => a < b, "<=": (a, b) => a <= b, ">": (a, b) => a > b, ">=": (a, b) => a >= b },
  { "+": (a, b) => a + b, "-": (a, b) => a - b },
  { "*": (a, b) => a * b, "/": (a, b) => a / b, "%": (a, b) => a % b },
];

/** The last three depend on earlier values on a real board. Here they work as if the value had always been the same. */
const FUNCTIONS = new Map<string, (...given: number[]) => number>([
  ["abs", Math.abs],
  ["min", Math.min],
  ["max", Math.max],
  ["clamp", (x, low, high) => Math.min(high, Math.max(low, x))],
  ["hyst", (x, high) => Number(x > high)],
  ["tis", (x) => Number(x !== 0)],
  ["zscore", () => 0],
]);

/** The result of a formula over named values; undefined if it is invalid or contains an unknown name. */
export function evaluate(formula: string, valueOf: (name: string) => number | undefined): number | undefined {
  const words: string[] = formula.match(/[\d.]+|[a-z]+\d*|[<>=!]=|&&|\|\||\S/g) ?? [];
  let isSound = true;
  const take = (word: string) => words[0] === word && words.shift() !== undefined;
  const sound = (value: number | undefined) => {
    isSound &&= Number.isFinite(value);
    return value ?? NaN;
  };
  const untilBracket = () => {
    const values = [level(0)];
    while (take(",")) values.push(level(0));
    isSound &&= take(")");
    return values;
  };
  const single = (): number => {
    if (take("-")) return -single();
    if (take("!")) return Number(single() === 0);
    if (take("(")) return untilBracket().at(-1)!;
    const word = words.shift() ?? "";
    if (take("(")) return sound(FUNCTIONS.get(word)?.(...untilBracket()));
    return sound(/^[\d.]/.test(word) ? Number(word) : valueOf(word));
  };
  const level = (depth: number): number => {
    const operators = LEVELS[depth];
    if (!operators) return single();
    let value = level(depth + 1);
    while (Object.hasOwn(operators, words[0] ?? ""))
      value = Number(operators[words.shift()!]!(value, level(depth + 1)));
    return value;
  };
  const result = sound(level(0));
  return isSound && words.length === 0 ? result : undefined;
}
