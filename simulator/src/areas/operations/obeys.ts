import type { Params } from "../device/board/part";
import type { Device } from "../device/device";
import type { Ground } from "../../ground";
import type { Actor } from "../people/people";

export interface Call {
  readonly method: string;
  readonly params: Params;
}

/**
 * Sends a command to a device and returns at once whether it succeeded, so that later steps keep their order in a jump
 * of the clock.
 */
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
