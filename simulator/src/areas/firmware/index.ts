import { badRequest, bodyOf, notFound } from "../../area";
import type { Ground } from "../../ground";
import type { Device } from "../device/device";
import { adminSessions } from "./adminSessions";
import { type Condition, uploads } from "./uploads";

/**
 * What a device permits its administrator ("admin", with the demo password) to do in its own network.
 *
 * `POST /simulator/firmware/<name>` takes any members of its `Condition`, and `answer` for the waiting sign-ins:
 * "button", "web" or "deny". `GET` returns its address, and the code that would approve the newest of them.
 */
export function firmwareArea(world: Ground) {
  const conditions = new WeakMap<Device, Condition>();
  /** Tests modify the returned object. Only the controllers require an approval by default. */
  const conditionOf = (device: Device) => {
    const asks = device.record.type === "KESTRIN-C8";
    if (!conditions.has(device)) conditions.set(device, { approval: asks ? ["button", "web"] : false });
    return conditions.get(device)!;
  };
  const sessions = adminSessions(world, (device) => conditionOf(device).approval);
  const { imageOn } = uploads(world, sessions.demand, conditionOf);

  const named = (name: string) => {
    const device = world.devices.named(name);
    if (!device) throw notFound();
    return device;
  };
  world.controls.get("/firmware/:name", (request) => {
    const device = named(request.req.param("name"));
    const address = world.devices.network.pairingOf(device)?.ip;
    return request.json({ ...conditionOf(device), address, code: sessions.codeFor(device) });
  });
  world.controls.post("/firmware/:name", async (request) => {
    const device = named(request.req.param("name"));
    const { answer, ...condition } = await bodyOf(request);
    Object.assign(conditionOf(device), condition);
    if (answer === "button" || answer === "web" || answer === "deny") sessions.answer(device, answer);
    else if (answer !== undefined) throw badRequest("Unknown answer");
    return request.json({});
  });

  const { answer, codeFor, openOn } = sessions;
  return { firmware: { conditionOf, imageOn, answer, codeFor, sessionsOn: openOn } };
}
