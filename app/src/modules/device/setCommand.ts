import type { DeviceCommand } from "./commandDevice";
import { DeviceCapabilities } from "./DeviceCapabilities";

/** What people set at a device: an analog output to a percentage, the others on or off. */
export type Settable = "output" | "dac" | "flag" | "light" | "siren";

/** @public The call that sets it. They are all counted from 1, whatever the device counts its outputs from. */
export const setCall = (
  kind: Settable,
  index: number,
  value: number | boolean,
  capabilities = DeviceCapabilities.standard,
  seconds = 0,
) => {
  const to = Number(value);
  switch (kind) {
    case "output":
      return DeviceCapabilities.outputCall(capabilities, index, to > 0);
    case "light":
      return { method: "setWled", params: { id: index, on: to } };
    case "siren":
      return { method: "setSiren", params: { on: to, duration_s: seconds } };
    default:
      return { method: kind === "dac" ? "setDac" : "setFlag", params: { index, value: to } };
  }
};

/** @public What sets it, on both roads. */
export const setCommand = (
  kind: Exclude<Settable, "siren">,
  index: number,
  value: number | boolean,
  capabilities?: DeviceCapabilities,
): DeviceCommand => ({
  call: setCall(kind, index, value, capabilities),
  local: { kind, index: index - 1, [kind === "dac" ? "value" : "mode"]: Number(value) },
});
