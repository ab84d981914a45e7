/*
 * Sends sentences to the assistant over HTTP and checks both its answer and what reaches the
 * device.
 */
import { expect, it } from "vitest";
import { simulatorForTests } from "../../testing";

const at = simulatorForTests();

const say = (content: string, token: string) =>
  at.post("/brand/api/ai/chat", { messages: [{ role: "user", content }] }, token);

it("tells of a device that is away as not done", async () => {
  const { token } = (await at.signIn()).body;
  expect((await say("Freezer fan on", token)).body).toMatchObject({
    executed: [{ label: "Freezer fan on", ok: false }],
  });
});

// Both refusals have status 403, so the error code shows that the first is about consent. The
// empty `received` list proves that neither request got through to the pump.
it("switches nothing without the consent to AI, or without the right to control", async () => {
  const { token } = (await at.signIn()).body;
  await at.post("/brand/api/privacy/consent", { ai: false }, token);
  expect(await say("pump off", token)).toMatchObject({ status: 403, body: { error: "ai_consent_required" } });
  expect((await say("pump off", (await at.signIn("viewer")).body.token)).status).toBe(403);
  expect(at.simulator.world.devices.named("KS1-2001")?.received).toEqual([]);
});
