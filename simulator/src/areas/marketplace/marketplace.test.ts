/*
 * Installs the whole template list over the HTTP route and expects 201 for each, then 403 for a
 * viewer.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";
import { TEMPLATES } from "./templates";

const at = simulatorForTests();

test("every template installs, for those who may control the device", async () => {
  const deviceId = at.simulator.world.devices.named("KC8-1001")?.record.id;
  const install = async (id: string, token: string) =>
    (await at.post(`/brand/api/templates/${id}/install`, { deviceId, lat: 20, lng: 78 }, token)).status;
  const { token } = (await at.signIn()).body;
  // The id stands beside the status so that a failure names the template.
  for (const { id } of TEMPLATES) expect([id, await install(id, token)]).toEqual([id, 201]);
  expect(await install("scene-movie", (await at.signIn("viewer")).body.token)).toBe(403);
});
