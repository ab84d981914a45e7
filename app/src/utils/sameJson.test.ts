import { expect, test } from "vitest";
import { sameTyped } from "./sameJson";

test.for([
  ["ticked again", { ids: ["b", "a"], name: "Gate " }, true],
  ["unticked", { ids: ["b"], name: "Gate" }, false],
  ["another in its place", { ids: ["b", "c"], name: "Gate" }, false],
] as const)("what people fill in counts as changed or not: %s", ([, now, isSame]) => {
  expect(sameTyped({ ids: ["a", "b"], name: "Gate" }, now)).toBe(isSame);
});
