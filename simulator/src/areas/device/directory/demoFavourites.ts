import type { Ground } from "../../../ground";

/** What the demo user keeps at hand, on the Devices page and under quick controls. */
export function demoFavourites({ people, devices, userSettings }: Ground) {
  const kestrinFavourites = ["KW4-8001", "KC8-1001"].map((name) => ({
    kind: "device",
    deviceId: devices.named(name)?.record.id,
  }));
  userSettings.set(people.demo.demo.id, { kestrinFavourites });
  return {};
}
