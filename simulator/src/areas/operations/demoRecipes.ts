/*
 * Defines the shape of a recipe and builds the demo company's own. A recipe is a list of steps,
 * each with commands to devices and, where needed, a hold before the next step. Short helpers
 * write out the commands and holds, and device ids are looked up by name when the function is
 * called.
 */
import type { Owned } from "../../entities";
import type { Ground } from "../../ground";
import type { Call } from "./obeys";

export interface Step {
  readonly name: string;
  readonly actions: readonly (Call & { deviceId: string })[];
  /**
   * Tells which of the two fields after it applies: holdSeconds for a duration, holdCondition for
   * a condition. The last step of each demo recipe has none, as nothing follows it.
   */
  readonly holdType?: "duration" | "condition";
  readonly holdSeconds?: number;
  readonly holdCondition?: { deviceId: string; key: string; op: ">" | "<"; value: number };
}

export interface Recipe extends Owned {
  readonly id: string;
  readonly name: string;
  readonly description: string | null;
  readonly steps: readonly Step[];
}

export function demoRecipes({ devices, people }: Ground): Recipe[] {
  // The defaults let the recipes be built even if a device is not found.
  const [line = "", pump = "", fan = ""] = ["KC8-1001", "KS1-2001", "KS1-2002"].map(
    (name) => devices.named(name)?.record.id,
  );
  // Takes the method first and the rest later, so output(line, 4, 1) becomes setOutput with index
  // 4 and value 1.
  const set = (method: string) => (deviceId: string, index: number, value: number) => ({
    deviceId,
    method,
    params: { index, value },
  });
  const [output, level] = [set("setOutput"), set("setDac")];
  // Without "as const" the holdType would be any string and not fit a Step.
  const wait = (holdSeconds: number) => ({ holdType: "duration", holdSeconds }) as const;
  const { tenantId, customerId } = people.company;
  const recipe = (id: string, name: string, description: string | null, steps: Step[]) => ({
    id,
    name,
    description,
    steps,
    tenantId,
    customerId,
  });

  // The tests rely on these ids, outputs and times. The wash, for instance, holds for 120 + 600 =
  // 720 seconds in all.
  return [
    recipe("recipe-wash", "CIP wash cycle", "Rinses, washes and drains the packing line", [
      { name: "Pre-rinse", actions: [output(line, 1, 0), output(line, 4, 1)], ...wait(120) },
      { name: "Wash", actions: [level(line, 2, 80)], ...wait(600) },
      { name: "Drain", actions: [output(line, 4, 0), level(line, 2, 25)] },
    ]),
    recipe("recipe-start", "Line start-up", null, [
      {
        name: "Build up pressure",
        actions: [output(pump, 1, 1)],
        holdType: "condition",
        holdCondition: { deviceId: line, key: "adc1", op: ">", value: 4.5 },
      },
      { name: "Lights and fan", actions: [output(line, 2, 1), output(line, 3, 1)], ...wait(30) },
      { name: "Start the conveyor", actions: [output(line, 1, 1)] },
    ]),
    // The fan is offline, so this one fails.
    recipe("recipe-defrost", "Freezer defrost", "Rests the fan for ten minutes", [
      { name: "Stop the fan", actions: [output(fan, 1, 0)], ...wait(600) },
      { name: "Start the fan", actions: [output(fan, 1, 1)] },
    ]),
  ];
}
