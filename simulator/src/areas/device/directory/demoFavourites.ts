import type { Ground } from "../../../ground";

/** The demo user's favourites, for the Devices page and the quick controls. */
export function demoFavourites({ people, devices, userSettings }: Ground) {
  const kestrinFavourites = ["KW4-8001", "KC8-1001"].map((name) => ({
    kind: "device",
    deviceId: devices.named(name)?.record.id,
  }));
  userSettings.set(people.demo.demo.id, { kestrinFavourites });
  return {};
}
