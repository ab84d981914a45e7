import { type Account, forbidden } from "../../../area";
import { isAdministrator } from "../../../entities";
import type { Ground } from "../../../ground";

/** Refuses people who lack a right over devices. Without any stored permissions they may only rename. */
export function demandDeviceRight(
  { people, entitlements }: Ground,
  account: Account,
  right: "control" | "rename",
) {
  const rights = people.rightsOf(people.userOf(account));
  const isGranted =
    right === "control"
      ? entitlements.has(account, "device.control")
      : rights?.device?.[right] === true || !rights;
  if (!isGranted && !isAdministrator(account)) throw forbidden();
}
