/*
 * Builds the hub's group about the device itself and its network.
 */
import NetworkIcon from "~icons/material-symbols/wifi-rounded";
import SystemIcon from "~icons/material-symbols/memory-outline-rounded";
import MaintenanceIcon from "~icons/material-symbols/build-outline-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { type ConfigGroup } from "./ConfigEntry";

/**
 * Takes no capabilities, so its entries are the same for every device and only rights can hide
 * them. All three open a web section; here each section has the same name as its entry and its
 * right, but the three are separate keys.
 */
export const system: ConfigGroup = () => ({
  title: S.dhbDeviceNetwork,
  entries: [
    {
      name: "network",
      title: S.dhbNetwork,
      subtitle: S.dhbNetworkSub,
      icon: NetworkIcon,
      tint: Ks.palette.accent,
      rights: ["network"],
      web: { section: "network" },
    },
    {
      name: "system",
      title: S.dhbSystem,
      subtitle: S.dhbSystemSub,
      icon: SystemIcon,
      tint: Ks.palette.violet,
      rights: ["system"],
      web: { section: "system" },
    },
    {
      name: "maintenance",
      title: S.dhbMaintenance,
      subtitle: S.dhbMaintenanceSub,
      icon: MaintenanceIcon,
      tint: Ks.palette.warning,
      rights: ["maintenance"],
      web: { section: "maintenance" },
    },
  ],
});
