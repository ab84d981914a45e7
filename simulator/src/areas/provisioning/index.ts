import type { Ground } from "../../ground";
import { powerSwitch } from "../device/models";
import { bluetooth } from "./bluetooth";
import { claims } from "./claims";
import { hotspot } from "./hotspot";
import { createNewDevice, NEW_DEVICE, NEW_DEVICE_CODES } from "./newDevice";
import type { Phone } from "./phone";
import { HOME_NETWORK } from "./station";

/**
 * A new device that waits to be set up, the radios by which a browser reaches it (`/simulator/radio`), and the
 * claim. `GET /simulator/newDevice` tells its PIN, the texts of its QR codes and a network that it can join.
 */
export function provisioningArea(world: Ground) {
  const newDevice = createNewDevice(world.clock);
  const phone: Phone = { bluetooth: "granted", wifi: "granted", isLinked: false, isOnHotspot: false };
  bluetooth(world, phone, newDevice);
  hotspot(world, phone, newDevice);

  const unclaimed = claims(world);
  unclaimed.offer({
    name: NEW_DEVICE.deviceName,
    secretKey: NEW_DEVICE.deviceSecretKey,
    type: "KESTRIN-S1",
    build: powerSwitch(NEW_DEVICE.deviceName, "Output", 60),
    isOnline: () => newDevice.online,
  });

  world.controls.get("/newDevice", (request) =>
    request.json({ ...NEW_DEVICE, codes: NEW_DEVICE_CODES, network: HOME_NETWORK }),
  );
  return { newDevice, radios: phone, unclaimed };
}
