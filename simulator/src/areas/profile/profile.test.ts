/*
 * Deleting an account removes the scenes and automations that it created itself, and leaves those
 * of colleagues.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";

const at = simulatorForTests();

test.each([
  ["viewer", true],
  ["shiftLead", true],
  ["demo", false],
] as const)(
  "after %s deletes the account, the company's scenes and automations stay: %s",
  async (who, stay) => {
    const { token } = (await at.signIn(who)).body;
    expect((await at.delete("/brand/api/account", { confirm: "DELETE" }, token)).status).toBe(200);
    const { automations, scenes } = at.simulator.world;
    // Demo is the author of both examples, so they go with that account alone.
    expect(scenes.named("Closing time") !== undefined).toBe(stay);
    expect(automations.named("Chill room too warm") !== undefined).toBe(stay);
  },
);
