/*
 * Builds the hub's group about automation from the device's capabilities: a title, and the entries
 * in the order they are shown. The list has the same entries for every device; `isThere` only
 * marks those that a device lacks, and leaving them out is up to the caller. An entry opens either
 * a page of the app, imported on demand, or a web section.
 */
import RulesIcon from "~icons/material-symbols/account-tree-outline-rounded";
import LinkedIcon from "~icons/material-symbols/link-rounded";
import ExpressionsIcon from "~icons/material-symbols/functions-rounded";
import PidIcon from "~icons/material-symbols/tune-rounded";
import FailsafeIcon from "~icons/material-symbols/shield-outline-rounded";
import ModbusIcon from "~icons/material-symbols/table-chart-outline";
import LoopsIcon from "~icons/material-symbols/replay-rounded";
import NotifyIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { hasSome, type ConfigGroup } from "./ConfigEntry";

/**
 * `can` is undefined as long as nothing is known of the device. Both `!== false` and `hasSome`
 * count the unknown as present, so only a definite no hides a line.
 */
export const automation: ConfigGroup = (can) => ({
  title: S.swAutomation,
  entries: [
    {
      name: "rules",
      title: S.dhbIfttt,
      subtitle: S.dhbIftttSub,
      icon: RulesIcon,
      tint: Ks.palette.accent,
      isThere: can?.ifttt_enable !== false,
      rights: ["ifttt"],
      // The import runs when this function is called, so building the list loads none of the
      // pages.
      page: async () => (await import("../rules/list/IftttConfigPage")).IftttConfigPage,
    },
    {
      name: "linked",
      title: S.dhbLinked,
      subtitle: S.dhbLinkedSub,
      icon: LinkedIcon,
      tint: Ks.palette.teal,
      rights: ["extdev"],
      page: async () => (await import("../linked/ExtDevConfigPage")).ExtDevConfigPage,
    },
    {
      name: "expressions",
      title: S.dhbExpressions,
      subtitle: S.dhbExpressionsSub,
      icon: ExpressionsIcon,
      tint: Ks.palette.violet,
      rights: ["expr"],
      page: async () => (await import("../expressions/ExpressionsConfigPage")).ExpressionsConfigPage,
    },
    {
      name: "pid",
      title: S.dhbPid,
      subtitle: S.dhbPidSub,
      icon: PidIcon,
      tint: Ks.palette.violet,
      isThere: hasSome(can?.dac_num),
      rights: ["pid"],
      // A `dac_num` of 0 hides this entry; 2 or an unknown count keeps it.
      page: async () => (await import("../pid/PidConfigPage")).PidConfigPage,
    },
    {
      name: "failsafe",
      title: S.dhbFailsafe,
      subtitle: S.dhbFailsafeSub,
      icon: FailsafeIcon,
      tint: Ks.palette.danger,
      rights: ["failsafe"],
      page: async () => (await import("../failsafe/FailsafeConfigPage")).FailsafeConfigPage,
    },
    {
      name: "modbus",
      title: S.dhbModbus,
      subtitle: S.dhbModbusSub,
      icon: ModbusIcon,
      tint: Ks.palette.success,
      isThere: can?.rs485_enable !== false || can.lan_enable !== false,
      rights: ["gmod"],
      // One of the two interfaces is enough: with `rs485_enable` false and `lan_enable` unknown,
      // the entry stays. The second test needs no `?.`, as it is reached only when `can` exists.
      page: async () => (await import("../modbus/GmodConfigPage")).GmodConfigPage,
    },
    {
      name: "loops",
      title: S.dhbLoops,
      subtitle: S.dhbLoopsSub,
      icon: LoopsIcon,
      tint: Ks.palette.accent,
      rights: ["loop"],
      web: { section: "loop", title: S.dhbLoopsTitle },
    },
    {
      name: "notify",
      title: S.dhbNotify,
      subtitle: S.dhbNotifySub,
      icon: NotifyIcon,
      tint: Ks.palette.warning,
      rights: ["notify"],
      page: async () => (await import("../messages/NotifyMsgConfigPage")).NotifyMsgConfigPage,
    },
  ],
});
