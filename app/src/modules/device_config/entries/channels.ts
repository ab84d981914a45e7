/*
 * Builds the hub's group about the device's inputs and outputs, with one entry for each kind of
 * channel. The counts in the capabilities decide `isThere`: a kind is marked as lacking only when
 * its count is known to be 0. Each entry imports its page when it is opened, and names the right
 * that a viewer needs for it.
 */
import OutputsIcon from "~icons/material-symbols/toggle-on-outline";
import InputsIcon from "~icons/material-symbols/login-rounded";
import SensorsIcon from "~icons/material-symbols/sensors-rounded";
import AnalogIcon from "~icons/material-symbols/equalizer-rounded";
import MetersIcon from "~icons/material-symbols/bolt-rounded";
import CountersIcon from "~icons/material-symbols/exposure-plus-1-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { hasSome, type ConfigGroup } from "./ConfigEntry";

/**
 * Without capabilities each `can?.…_num` is undefined, which `hasSome` takes for present, so all
 * the entries are on offer until the device has said more.
 */
export const channels: ConfigGroup = (can) => ({
  title: S.dhbIo,
  entries: [
    {
      name: "outputs",
      title: S.ctOutputs,
      subtitle: S.dhbOutputsSub,
      icon: OutputsIcon,
      tint: Ks.palette.accent,
      isThere: hasSome(can?.output_num),
      rights: ["outputs"],
      page: async () => (await import("../outputs/OutputConfigPage")).OutputConfigPage,
    },
    {
      name: "inputs",
      title: S.ctInputs,
      subtitle: S.dhbInputsSub,
      icon: InputsIcon,
      tint: Ks.palette.teal,
      isThere: hasSome(can?.input_num),
      rights: ["inputs"],
      page: async () => (await import("../inputs/InputsConfigPage")).InputsConfigPage,
    },
    {
      name: "sensors",
      title: S.secSensors,
      subtitle: S.dhbSensorsSub,
      icon: SensorsIcon,
      tint: Ks.palette.success,
      isThere: hasSome(can?.sensor_num),
      rights: ["sensors"],
      page: async () => (await import("../sensors/SensorsConfigPage")).SensorsConfigPage,
    },
    {
      name: "analog",
      title: S.dhbAnalog,
      subtitle: S.dhbAnalogSub,
      icon: AnalogIcon,
      tint: Ks.palette.violet,
      isThere: hasSome(can?.adc_num) || hasSome(can?.dac_num),
      rights: ["adc_dac"],
      // Inputs and outputs share this page, so both counts must be 0 to hide it. With `adc_num` 0
      // and `dac_num` unknown it stays.
      page: async () => (await import("../analog/AdcDacConfigPage")).AdcDacConfigPage,
    },
    {
      name: "meters",
      title: S.dhbMeters,
      subtitle: S.dhbMetersSub,
      icon: MetersIcon,
      tint: Ks.palette.warning,
      isThere: hasSome(can?.addon_num),
      rights: ["addon"],
      page: async () => (await import("../meters/AddonConfigPage")).AddonConfigPage,
    },
    {
      name: "counters",
      title: S.ctCounters,
      subtitle: S.dhbCountersSub,
      icon: CountersIcon,
      tint: Ks.palette.violet,
      rights: ["counters"],
      // There is no `isThere` here, and the filter of the hub takes a missing one as true: this
      // entry depends on the viewer's rights alone.
      page: async () => (await import("../counters/CountersConfigPage")).CountersConfigPage,
    },
  ],
});
