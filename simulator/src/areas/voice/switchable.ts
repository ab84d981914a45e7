/*
 * Picks the devices an account may see that have outputs to switch, by the output count in their
 * last info.
 */
import type { Account } from "../../area";
import { sees } from "../../entities";
import type { Ground } from "../../ground";
import { isRecord } from "../../json";
import type { Device } from "../device/device";

export const titleOf = ({ record }: Device) => record.label || record.name;

/** Its last `device_info`. */
export function infoOf(device: Device) {
  const info = device.attributes.get("device_info", "CLIENT_SCOPE")?.value;
  return isRecord(info) ? info : {};
}

/**
 * Without an `output_num` the count is NaN, which fails the comparison, so a device that has sent
 * no info is left out.
 */
export const switchable = ({ devices }: Ground, account: Account) =>
  [...devices.all.values()].filter(
    (device) => sees(account, device.record) && Number(infoOf(device).output_num) > 0,
  );
