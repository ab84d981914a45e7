import { isRecord, toText } from "../../json";
import { whole } from "../device/board/part";
import type { Device } from "../device/device";

export const titleOf = ({ record }: Device) => record.label || record.name;

/** The number of a device's outputs, the method that sets one, and the index of the first. */
export function outputsOf({ attributes }: Device) {
  const info = attributes.get("device_info")?.value;
  const { output_num, io_map } = isRecord(info) ? info : {};
  const { out_rpc = "setOutput", out_base } = isRecord(io_map) ? io_map : {};
  return { count: whole(output_num), method: toText(out_rpc), base: whole(out_base, 1) };
}
