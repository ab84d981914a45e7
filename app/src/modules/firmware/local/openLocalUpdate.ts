import { navigateTo } from "@/utils/appRouter";
import * as read from "@/utils/read";

export interface UpdateTarget {
  /** The device's name, or the host that was typed. */
  readonly name: string;
  /** Such as "http://192.168.1.20:80", tried in this order. */
  readonly addresses: readonly string[];
  /** With it, the backend can approve the sign-in. */
  readonly deviceId?: string | undefined;
}

/** @public The target goes into the history state, not the address: no link may decide where a password is sent. */
export const openLocalUpdate = (target: UpdateTarget): void => navigateTo("/localUpdate", { state: target });

export const readUpdateTarget = (state: unknown): UpdateTarget | undefined => {
  const json = read.object(state);
  const addresses = read.texts(json["addresses"]);
  if (addresses.length === 0) return undefined;
  return { name: read.text(json["name"]) ?? "", addresses, deviceId: read.text(json["deviceId"]) };
};
