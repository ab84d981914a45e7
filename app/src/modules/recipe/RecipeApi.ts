import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { isRefused } from "@/utils/services/failure/failureOf";

export type Step = Readonly<ReturnType<typeof readStep>>;

export type Recipe = Readonly<ReturnType<typeof readRecipe>>;

/** A running recipe. */
export type Batch = Readonly<ReturnType<typeof readBatch>>;

/** The states that people can request, and the server's names for these actions. */
const actions = { held: "hold", running: "resume", aborted: "abort" };
export type Wish = keyof typeof actions;

const readStep = (json: JsonObject, place: number) => {
  const { key, op, value } = read.object(json["holdCondition"]);
  return {
    /** From 1. */
    number: place + 1,
    name: read.asText(json["name"]),
    actionCount: read.list(json["actions"]).length,
    /** What it waits for after its actions: "duration", "condition", or else nothing. */
    holdType: read.text(json["holdType"]) ?? "none",
    holdSeconds: read.whole(json["holdSeconds"]) ?? 0,
    conditionText: [key, op, value].flatMap((part) => read.asText(part) ?? []).join(" "),
  };
};

const readRecipe = (json: JsonObject, id: string) => {
  const steps = read.objects(read.json(json["steps"]));
  return {
    id,
    name: read.text(json["name"]),
    description: read.text(json["description"]),
    steps: steps.map(readStep),
    /** The actions of all steps, as they are stored. */
    actions: steps.map((step) => step["actions"]),
  };
};

const readBatch = (json: JsonObject, id: string) => ({
  id,
  recipeId: read.asText(json["recipeId"]),
  name: read.text(json["name"]),
  status: read.text(json["status"]) ?? "running",
  /** From 0; below that while it is starting. */
  currentStep: read.whole(json["currentStep"]) ?? 0,
});

export const recipesKey = ["recipes"] as const;

export const RecipeApi = {
  async load(this: void, backend: KestrinBackend) {
    const reply = await backend.get("/api/recipes");
    return {
      recipes: read.identifiedIn(reply, "recipes", readRecipe),
      active: read.identifiedIn(reply, "active", readBatch),
    };
  },
  /** A batch whose first step fails ends before it is ever listed, so only this answer reports it. */
  async start(backend: KestrinBackend, id: string) {
    const { status } = read.object(await backend.post(path`/api/recipes/${id}/start`, undefined, "free"));
    if (status === "failed") throw new Error("The batch failed at once");
  },
  async make(backend: KestrinBackend, id: string, wish: Wish) {
    try {
      await backend.post(path`/api/recipes/runs/${id}/${actions[wish]}`, undefined, "free");
    } catch (error) {
      // A batch that has ended can't be stopped. Perhaps this very command has stopped it, and its first answer was
      // lost.
      const isStopped = wish === "aborted" && isRefused(error);
      if (!isStopped || (await RecipeApi.load(backend)).active.some((batch) => batch.id === id)) throw error;
    }
  },
};
