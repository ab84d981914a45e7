import { navigateTo } from "@/utils/appRouter";
import * as read from "@/utils/read";

export interface UpdateTarget {
  /** Of the device, or the host that was typed. */
  readonly name: string;
  /** Such as "http://192.168.1.20:80", tried in this order. */
  readonly addresses: readonly string[];
  /** Given, the backend can be asked to approve the sign-in. */
  readonly deviceId?: string | undefined;
}

/** @public The device goes in the history and not in the address: no link can say where a password is sent. */
export const openLocalUpdate = (target: UpdateTarget): void => navigateTo("/localUpdate", { state: target });

export const readUpdateTarget = (state: unknown): UpdateTarget | undefined => {
  const json = read.object(state);
  const addresses = read.texts(json["addresses"]);
  if (addresses.length === 0) return undefined;
  return { name: read.text(json["name"]) ?? "", addresses, deviceId: read.text(json["deviceId"]) };
};
