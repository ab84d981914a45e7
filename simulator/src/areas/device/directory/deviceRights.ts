import { type Account, forbidden } from "../../../area";
import { isAdministrator } from "../../../entities";
import type { Ground } from "../../../ground";

interface Rights {
  readonly device?: Readonly<Record<string, unknown>>;
}

/** Refuses whoever lacks a right over devices. People without any rights written down may only rename. */
export function demandDeviceRight({ people }: Ground, account: Account, right: "control" | "rename") {
  const rights = people.userOf(account).additionalInfo.kestrinPermissions as Rights | undefined;
  const isGranted = rights ? rights.device?.[right] === true : right === "rename";
  if (!isGranted && !isAdministrator(account)) throw forbidden();
}
