import type { Params } from "../device/board/part";
import type { Device } from "../device/device";
import type { Ground } from "../../ground";
import type { Actor } from "../people/people";

export interface Call {
  readonly method: string;
  readonly params: Params;
}

/** Commands a device and tells at once whether it obeyed, so that what follows keeps its place in a jump of the clock. */
export function obeys(
  { devices, deviceAnswers }: Ground,
  device: Device,
  { method, params }: Call,
  by: Actor,
) {
  if (!device.active || !deviceAnswers(device.record.id)) return false;
  let obeyed = false;
  const stop = devices.onCommand((command) => {
    if (command.device === device) obeyed = command.failure === undefined;
  });
  device.callWhenConnected(method, params, Infinity, by);
  stop();
  return obeyed;
}
