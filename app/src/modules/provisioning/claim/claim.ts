import type { Services } from "@/core/context/services";
import type { ClaimKeys } from "../SetUpRequest";
import { ClaimApi } from "./ClaimApi";

/** As `ClaimApi.claim`, and the rest of the app hears of it. */
export const claim = async (services: Services, keys: ClaimKeys) => {
  const isNew = await ClaimApi.claim(services, keys);
  // Lists, counts and pickers all over the app lack the device.
  services.events.fire("deviceProvisioningStatusChanged", { status: "done" });
  void import("@/modules/local_control/learnNow")
    .then(({ learnClaimed }) => learnClaimed(services, keys.deviceName))
    .catch(console.warn);
  return isNew;
};
