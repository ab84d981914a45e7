/*
 * Builds the overrides and recipes and joins them with the given world for the summary and
 * assistant routes. Only the two new parts are returned, as the caller already has the others.
 */
import { bodyOf, BrandRefusal } from "../../area";
import { toText } from "../../json";
import { assist } from "./assistant";
import { createOverrides } from "./overrides";
import { createRecipes } from "./recipes";
import type { Site } from "./Site";
import { summaryOf } from "./summary";

/** Overrides and recipes, the overview of a site's operations, and its assistant. */
export function operationsArea(world: Omit<Site, "overrides" | "recipes">) {
  const { brand, caller, gate, people } = world;
  const own = { overrides: createOverrides(world), recipes: createRecipes(world) };
  const site = { ...world, ...own };

  brand.get("/api/analytics/automation", (request) => request.json(summaryOf(site, caller(request))));

  brand.post("/api/ai/ops", async (request) => {
    const account = caller(request);
    // Consent is checked before the prompt is read, so without it the assistant does nothing.
    if (!gate.allowsAi(people.userOf(account))) throw new BrandRefusal(403, "ai_consent_required");
    return request.json(assist(site, account, toText((await bodyOf(request)).prompt).trim()));
  });

  return own;
}
