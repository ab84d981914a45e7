/*
 * These tests run hand-made backend replies through RecipeApi and check the outcome. The first
 * loads recipes and batches and compares the wording from `stepLine` and `batchLine`; the second
 * checks which replies to a start count as a failure.
 */
import { expect, it } from "vitest";
import { answering } from "@/utils/testing/answering";
import { RecipeApi } from "./RecipeApi";
import { batchLine, stepLine } from "./recipeWording";

it("words steps and batches, however oddly they come", async () => {
  const steps = [
    { actions: [{}, {}], holdType: "duration", holdSeconds: 90.5 },
    "odd",
    { actions: "none", holdType: "condition", holdCondition: { key: "heat", op: ">", value: 0 } },
    { holdType: "condition", holdCondition: {} },
    { actions: [{}] },
  ];
  // The recipe without an id is left out, as is the step "odd", so five stored steps give four
  // lines.
  const { backend } = answering({
    recipes: [{ id: "r", steps: JSON.stringify(steps) }, { name: "No id" }],
    active: [
      { id: "a", currentStep: -1 },
      { id: "b", currentStep: 2, status: "held" },
      { id: "c", status: "odd" },
    ],
  });
  const { recipes, active } = await RecipeApi.load(backend);
  expect(recipes.map((recipe) => recipe.steps.map(stepLine))).toEqual([
    [
      "2 actions · then wait 90 s",
      "0 actions · then wait until heat > 0",
      "0 actions · then wait for a condition",
      "1 action · then carry on",
    ],
  ]);
  // A step of -1 reads as starting. Batch "a" has no status and reads as running, "c" has no step
  // and reads as the first, and its unknown status is shown as it came.
  expect(active.map(batchLine)).toEqual(["Starting… · running", "Step 3 · on hold", "Step 1 · odd"]);
});

it("takes a batch that failed at once for one that didn't start", async () => {
  const start = (reply: unknown) => RecipeApi.start(answering(reply).backend, "r");
  await expect(start({ id: "a", status: "failed" })).rejects.toThrow("failed at once");
  await start({ id: "a", status: "running" });
  // A start with no reply at all still counts as begun.
  await start(undefined);
});
