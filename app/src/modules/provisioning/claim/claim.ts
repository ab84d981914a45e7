import { showErrorNotification } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { path } from "@/utils/requests";
import { fetchDevices } from "@/utils/services/brand/lookUps";
import { perStay } from "@/utils/services/account/perStay";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { ClaimKeys } from "../SetUpRequest";
import { ClaimApi } from "./ClaimApi";

export const giveName = async ({ backend, client }: Services, deviceName: string, label: string) => {
  const found = await fetchDevices(client, { search: deviceName });
  const device = found.find(({ code }) => code === deviceName);
  if (!device) throw new Error("The claimed device isn't listed yet");
  await backend.put(path`/api/devices/${device.id}/label`, { label });
};

export const whyNotNamed = (deviceName: string, error: unknown) =>
  `${S.claimLabelAdded(deviceName)} ${S.dvRenameFailedWhy(whyNotDone(error, S.tryAgain))}`;

/** The names of the devices that were claimed in this stay. Their codes are used up. */
export const claimedNow = perStay(() => new Set<string>());

/** Claims a device, gives it its name, and notifies the rest of the app. */
export const claim = async (services: Services, keys: ClaimKeys) => {
  const { deviceName, label } = keys;
  const isNew = await ClaimApi.claim(services, keys);
  claimedNow(services).add(deviceName);
  if (label)
    await giveName(services, deviceName, label).catch((error: unknown) =>
      showErrorNotification(whyNotNamed(deviceName, error)),
    );
  // Reloads lists, counts and pickers all over the app, which lack the device.
  services.events.fire("deviceProvisioningStatusChanged", { status: "done" });
  void import("@/modules/local_control/learnNow")
    .then(({ learnClaimed }) => learnClaimed(services, deviceName))
    .catch(console.warn);
  return isNew;
};
