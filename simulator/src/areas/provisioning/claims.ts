import { bodyOf, BrandRefusal } from "../../area";
import type { Ground } from "../../ground";
import type { Delivery } from "../device/demoFleet";
import type { Device } from "../device/devices";

/** A device without an owner. */
export interface Unclaimed extends Pick<Delivery, "name" | "type" | "build"> {
  readonly secretKey: string;
  /** The platform only knows the device once it has been online. */
  readonly isOnline: () => boolean;
  readonly onClaimed?: (device: Device) => void;
}

/** Adds a device to the caller's company, and to the caller's site where there is one. A code works once. */
export function claims({ brand, caller, devices }: Ground) {
  const offered = new Map<string, Unclaimed & { claimed?: Device }>();

  brand.post("/api/claim", async (request) => {
    const { authority, customerId } = caller(request);
    const { deviceName, secretKey } = await bodyOf(request);
    const offer = offered.get(String(deviceName));
    if (!offer?.isOnline() || offer.secretKey !== secretKey) throw new BrandRefusal(404, "claim_refused");
    if (offer.claimed)
      throw devices.all.has(offer.claimed.record.id)
        ? new BrandRefusal(409, "already_claimed")
        : new BrandRefusal(410, "code_used");

    const { name, type, build } = offer;
    offer.claimed = devices.add({ name, type, build, label: "", isNew: true });
    if (authority === "CUSTOMER_USER") offer.claimed.record.customerId = customerId;
    offer.onClaimed?.(offer.claimed);
    return request.json({ deviceId: offer.claimed.record.id });
  });

  return { offer: (device: Unclaimed) => void offered.set(device.name, { ...device }) };
}
