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
  const { out_rpc, out_base } = capabilities.io_map;
  const set = kind === "output" && DeviceCapabilities.isLight(capabilities) ? "light" : kind;
  const to = Number(value);
  return {
    output: { method: out_rpc, params: { index: index + out_base - 1, value: to } },
    dac: { method: "setDac", params: { index, value: to } },
    flag: { method: "setFlag", params: { index, value: to } },
    light: { method: "setWled", params: { id: index, on: to } },
    siren: { method: "setSiren", params: { on: to, duration_s: seconds } },
  }[set];
};

/** @public The command that sets it, through the platform and in the local network. */
export const setCommand = (
  kind: Exclude<Settable, "siren">,
  index: number,
  value: number | boolean,
  capabilities?: DeviceCapabilities,
): DeviceCommand => ({
  call: setCall(kind, index, value, capabilities),
  local: { kind, index: index - 1, [kind === "dac" ? "value" : "mode"]: Number(value) },
});
