/*
 * Finds the places where an account's automations and the scenes it can see use one device, and
 * puts another in its place on request. The rewritten copies are made in either case and stored
 * only if `apply` is set, so a dry run reports the same places that a real one would change.
 * Automations are stored through `automations.update` with a summary, while scenes get their new
 * actions directly.
 */
import { badRequest, bodyOf } from "../../area";
import { sees } from "../../entities";
import { isRecord, type JsonRecord, toText } from "../../json";
import { whole } from "../device/board/part";
import type { Device } from "../device/device";
import type { World } from "./automation";
import type { Automations } from "./automations";
import { outputsOf, titleOf } from "./deviceFacts";

/** The same output of the new device, which may have another method and count from another number. */
function readdressed({ method, params }: JsonRecord, from: Device, to: Device) {
  const [old, next] = [outputsOf(from), outputsOf(to)];
  // The caller spreads the result over the record, so an empty object leaves a record with another
  // method as it is, apart from the device.
  if (method !== old.method || !isRecord(params)) return {};
  // From a board that counts from 1 to one that counts from 0, index 2 becomes 2 - 1 + 0 = 1: the
  // second output on both.
  return { method: next.method, params: { ...params, index: whole(params.index, 1) - old.base + next.base } };
}

/** A copy in which one device replaces another, at any depth, and the number of replacements. */
function swapped<T>(original: T, from: Device, to: Device) {
  let places = 0;
  // The reviver sees inner values before the record around them and doesn't visit what it returns,
  // so each place counts once. Parsing builds new objects, so the original stays untouched for a
  // dry run.
  const copy: T = JSON.parse(JSON.stringify(original), (_, value: unknown) => {
    if (!isRecord(value) || value.deviceId !== from.record.id) return value;
    places++;
    // Spreading false adds nothing, so only records that already carry a device name get the new
    // one.
    const name = "deviceName" in value && { deviceName: titleOf(to) };
    return { ...value, deviceId: to.record.id, ...name, ...readdressed(value, from, to) };
  });
  return { copy, places };
}

/** Replaces an old device by a new one in every automation and scene, or only lists those. */
export function swapRoutes(
  { brand, caller, devices, entitlements, scenes }: World,
  automations: Automations,
) {
  brand.post("/api/automations/swap-device", async (request) => {
    const account = entitlements.demand(caller(request), "device.control");
    const sent = await bodyOf(request);
    const from = devices.get(account, toText(sent.from));
    const to = devices.get(account, toText(sent.to));
    if (from === to) throw badRequest("A device can't take its own place");

    const inAutomations = automations
      .of(account)
      .map((automation) => ({ automation, ...swapped(automation.definition, from, to) }))
      .filter(({ places }) => places > 0);
    // `scenes.all()` isn't limited to an account, unlike `automations.of`, hence the test with
    // `sees`.
    const inScenes = [...scenes.all().values()]
      .map((scene) => ({ scene, ...swapped(scene.actions, from, to) }))
      .filter(({ scene, places }) => places > 0 && sees(account, scene));

    // Anything but a literal true, such as the text "true", stays a dry run.
    const applied = sent.apply === true;
    if (applied) {
      const summary = `Swapped ${titleOf(from)} for ${titleOf(to)}`;
      for (const { automation, copy } of inAutomations)
        automations.update(automation, { ...copy }, account, { summary });
      for (const { scene, copy } of inScenes) scene.actions = copy;
    }
    return request.json({
      applied,
      automations: inAutomations.map(({ automation: { id }, copy: { name }, places }) => ({
        id,
        name,
        places,
      })),
      scenes: inScenes.map(({ scene: { id, name }, places }) => ({ id, name, places })),
    });
  });
}
