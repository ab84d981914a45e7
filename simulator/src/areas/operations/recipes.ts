/*
 * Runs recipes as batches kept in memory: starting one puts it in a shared map and sets a timer
 * that ticks once a second until the batch ends. While the batch is running, a tick either waits
 * on in the current step or moves to the next one and sends its actions to the devices.
 * Completion, failure and abort all go through the same ending, which stops the timer and stamps
 * the time. Ended batches stay in the map, so they can still be counted later.
 */
import type { Context } from "hono";
import { type Account, badRequest } from "../../area";
import { reach, sees } from "../../entities";
import type { Ground } from "../../ground";
import { SECOND } from "../device/signals";
import { demoRecipes, type Recipe, type Step } from "./demoRecipes";
import { obeys } from "./obeys";

export interface Batch {
  readonly id: string;
  readonly recipe: Recipe;
  status: "running" | "held" | "completed" | "aborted" | "failed";
  /**
   * Index into the recipe's steps: -1 before the first one, and equal to their number once the
   * batch has completed.
   */
  currentStep: number;
  /** Seconds in the current step. A pause stops them. */
  waited: number;
  /**
   * Set only when the batch ends. A held batch has none, so it still counts as active and can be
   * resumed or aborted.
   */
  endedAt?: number;
  stop?: () => void;
}

const json = ({ id, recipe, status, currentStep }: Batch) => ({
  id,
  recipeId: recipe.id,
  name: recipe.name,
  status,
  currentStep,
});

export type Recipes = ReturnType<typeof createRecipes>;

/** Recipes, and their batches, which go from step to step on the clock. */
export function createRecipes(world: Ground) {
  const { brand, caller, clock, random, devices, entitlements, changeLog } = world;
  const library = demoRecipes(world);
  const batches = new Map<string, Batch>();
  const controller = (request: Context) => entitlements.demand(caller(request), "device.control");
  const of = (account: Account) => library.filter((recipe) => sees(account, recipe));
  const batchesOf = (account: Account) => [...batches.values()].filter(({ recipe }) => sees(account, recipe));

  const end = (batch: Batch, status: Batch["status"]) => {
    batch.stop?.();
    Object.assign(batch, { status, endedAt: clock.now() });
  };

  // A condition takes the place of the seconds, so a step with both ignores `holdSeconds`. A
  // missing device or signal reads as NaN, which is neither above nor below the value, and the
  // step keeps waiting.
  const isOver = ({ holdSeconds = 0, holdCondition }: Step, waited: number) => {
    if (!holdCondition) return waited >= holdSeconds;
    const { deviceId, key, op, value } = holdCondition;
    const reading = Number(devices.all.get(deviceId)?.signals.get(key)?.at(clock.now()));
    return op === ">" ? reading > value : reading < value;
  };

  const goOn = (batch: Batch) => {
    const { steps, name } = batch.recipe;
    const current = steps[batch.currentStep];
    // The status comes first, so a held batch returns before its counter rises. A step of 3
    // seconds ends on the third tick; at index -1 there is no current step, and the first one goes
    // out at once.
    if (batch.status !== "running" || (current && !isOver(current, ++batch.waited))) return;
    batch.waited = 0;
    const next = steps[++batch.currentStep];
    if (!next) return end(batch, "completed");
    // The first action that fails stops the round, so the ones after it are not sent. A step
    // without actions passes.
    const isDone = next.actions.every((action) => {
      const device = devices.all.get(action.deviceId);
      return device !== undefined && obeys(world, device, action, name);
    });
    if (!isDone) end(batch, "failed");
  };

  const start = (recipe: Recipe, by: Account, summary = "Started batch run") => {
    const batch: Batch = { id: random.uuid(), recipe, status: "running", currentStep: -1, waited: 0 };
    batches.set(batch.id, batch);
    changeLog.record({
      entity: "recipe",
      entityId: recipe.id,
      entityName: recipe.name,
      owner: recipe,
      action: "run",
      summary,
      by,
    });
    // The timer must exist before the first step goes out: that step can already fail, or the
    // recipe be empty, and `end` then needs `stop` to silence the clock.
    batch.stop = clock.every(SECOND, () => goOn(batch));
    goOn(batch);
    return batch;
  };

  brand.get("/api/recipes", (request) => {
    const account = caller(request);
    const active = batchesOf(account).filter(({ endedAt }) => endedAt === undefined);
    return request.json({ recipes: of(account), active: active.map(json) });
  });

  brand.post("/api/recipes/:id/start", (request) => {
    const by = controller(request);
    const recipe = reach(
      by,
      library.find(({ id }) => id === request.req.param("id")),
    );
    return request.json(json(start(recipe, by)), 201);
  });

  for (const [action, status] of [
    ["hold", "held"],
    ["resume", "running"],
    ["abort", "aborted"],
  ] as const)
    brand.post(`/api/recipes/runs/:id/${action}`, (request) => {
      const batch = batches.get(request.req.param("id"));
      reach(controller(request), batch?.recipe);
      if (!batch || batch.endedAt !== undefined) throw badRequest("The batch has ended");
      if (status === "aborted") end(batch, status);
      else batch.status = status;
      return request.json(json(batch));
    });

  return { of, batchesOf, start };
}
