import { badRequest, bodyOf } from "../../area";
import { sees } from "../../entities";
import { isRecord, toText } from "../../json";
import type { DeviceRecord } from "../device/device";
import type { World } from "./automation";
import type { Automations } from "./automations";

const titleOf = ({ label, name }: DeviceRecord) => label || name;

/** A copy with one device in the other's place, at any depth, and how many places that were. */
function swapped<T>(whole: T, from: DeviceRecord, to: DeviceRecord) {
  let places = 0;
  const copy: T = JSON.parse(JSON.stringify(whole), (_, value: unknown) => {
    if (!isRecord(value) || value.deviceId !== from.id) return value;
    places++;
    return { ...value, deviceId: to.id, ...("deviceName" in value && { deviceName: titleOf(to) }) };
  });
  return { copy, places };
}

/** Puts a new device into every automation and scene that uses an old one, or only tells which those are. */
export function swapRoutes(
  { brand, caller, devices, entitlements, scenes }: World,
  automations: Automations,
) {
  brand.post("/api/automations/swap-device", async (request) => {
    const account = entitlements.demand(caller(request), "device.control");
    const sent = await bodyOf(request);
    const from = devices.get(account, toText(sent.from)).record;
    const to = devices.get(account, toText(sent.to)).record;
    if (from === to) throw badRequest("A device can't take its own place");

    const inAutomations = automations
      .of(account)
      .map((automation) => ({ automation, ...swapped(automation.definition, from, to) }))
      .filter(({ places }) => places > 0);
    const inScenes = [...scenes.all().values()]
      .map((scene) => ({ scene, ...swapped(scene.actions, from, to) }))
      .filter(({ scene, places }) => places > 0 && sees(account, scene));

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
