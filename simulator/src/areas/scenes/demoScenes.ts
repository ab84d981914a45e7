/*
 * Builds the scenes that the demo company starts with, as drafts that still lack an id. The
 * helpers return lists of actions, which scene joins into one flat list in the order given, so a
 * delay separates what comes before it from what comes after.
 */
import type { Ground } from "../../ground";
import type { JsonRecord } from "../../json";

export function demoScenes({ devices, people }: Ground) {
  const { tenantId, customerId } = people.company;
  const tell = (name: string, method: string, params: JsonRecord) => {
    const record = devices.named(name)?.record;
    // A list of one or none: an action for a device that doesn't exist drops out, and the rest of
    // its scene stays.
    return record ? [{ type: "device", deviceId: record.id, deviceName: record.label, method, params }] : [];
  };
  const output = (name: string, index: number, value: number) => tell(name, "setOutput", { index, value });
  const scene = (name: string, icon: string, color: string, ...actions: JsonRecord[][]) => ({
    tenantId,
    customerId,
    authorId: people.demo.demo.id,
    name,
    icon,
    color,
    actions: actions.flat(),
  });

  return [
    scene("Start of shift", "sun", "amber", output("KC8-1001", 1, 1), output("KC8-1001", 2, 1)),
    scene(
      "Cleaning",
      "work",
      "teal",
      output("KC8-1001", 2, 1),
      tell("KC8-1001", "setDac", { index: 1, value: 80 }),
    ),
    scene(
      "Closing time",
      "bed",
      "indigo",
      output("KC8-1001", 1, 0),
      [{ type: "delay", seconds: 30 }],
      output("KC8-1001", 2, 0),
      [{ type: "notify", title: "Closing time", body: "The packing hall is shut down." }],
    ),
    scene("Pumps and fans off", "power", "red", output("KS1-2001", 1, 0), output("KS1-2002", 1, 0)),
  ];
}
