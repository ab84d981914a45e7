/*
 * Answers a prompt by trying its rules in a fixed order: raise a work order, start a recipe, count
 * the alarms, or else say what it can do. The first match wins, so a prompt that begins with
 * “start” is about recipes even if it mentions an alarm. The two rules that change something need
 * the device-control permission.
 */
import type { Account } from "../../area";
import { PRIORITIES } from "../alarm/workOrders";
import type { Site } from "./Site";

const outcome = (answer: string, ok: boolean, detail: string) => ({ answer, executed: { ok, detail } });
const REFUSED = outcome("You may not do that.", false, "Needs the device-control permission");

/** Stands in for a language model with a few plain rules. */
export function assist({ alarms, recipes, workOrders, entitlements }: Site, by: Account, prompt: string) {
  const words = prompt.toLowerCase();
  const mayControl = entitlements.has(by, "device.control");

  const [, job] = /work order (?:to|for) (.+)/i.exec(prompt) ?? [];
  if (job) {
    if (!mayControl) return REFUSED;
    // The title comes from the original prompt, as words is in lower case: “work order to check
    // pump A” gives “Check pump A”.
    const title = job.charAt(0).toUpperCase() + job.slice(1);
    // Compares whole words. If the prompt has several priorities, the order of PRIORITIES decides.
    const priority = PRIORITIES.find((one) => words.split(/\W+/).includes(one)) ?? "normal";
    workOrders.raise(by, { title, priority, dueAt: null }, by, "Raised via Ops Assistant");
    return outcome(`I raised a work order of ${priority} priority.`, true, `Raised “${title}”`);
  }

  if (/^(start|run)\b/.test(words)) {
    const known = recipes.of(by);
    // The prompt must contain the recipe's full name, in any case of letters.
    const recipe = known.find(({ name }) => words.includes(name.toLowerCase()));
    if (!recipe)
      return { answer: `Which recipe? I know ${known.map(({ name }) => name).join(", ") || "none"}.` };
    if (!mayControl) return REFUSED;
    return recipes.start(recipe, by, "Started via Ops Assistant").status === "failed"
      ? outcome("One of its devices did not answer.", false, `“${recipe.name}” failed`)
      : outcome("The batch is running.", true, `Started “${recipe.name}”`);
  }

  if (words.includes("alarm")) {
    const { length } = alarms.visible(by).filter(({ clearTs }) => clearTs === null);
    return { answer: `${length} ${length === 1 ? "alarm is" : "alarms are"} active right now.` };
  }
  return { answer: "I can count the active alarms, start a recipe and raise a work order." };
}
