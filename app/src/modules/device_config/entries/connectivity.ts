/*
 * Builds the hub's group about protocols, bridges and other systems that the device works with.
 * Capabilities set `isThere` on some entries and the title of one; the rest are listed for any
 * device. Each entry has one way to open: a page imported on demand, a web section, or a route
 * elsewhere in the app. Rights are only named here, and checked where the groups are filtered.
 */
import ProtocolsIcon from "~icons/material-symbols/settings-ethernet-rounded";
import CustomIcon from "~icons/material-symbols/code-rounded";
import HomekitIcon from "~icons/material-symbols/mobile-outline";
import MatterDevicesIcon from "~icons/material-symbols/devices-other-rounded";
import TuyaIcon from "~icons/material-symbols/cloud-outline";
import LoxoneIcon from "~icons/material-symbols/home-work-outline-rounded";
import BridgeIcon from "~icons/material-symbols/swap-horiz-rounded";
import WledIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import LoraIcon from "~icons/material-symbols/podcasts-rounded";
import WiegandIcon from "~icons/material-symbols/badge-outline-rounded";
import KeywordsIcon from "~icons/material-symbols/sms-outline-rounded";
import RemotesIcon from "~icons/material-symbols/settings-remote-outline-rounded";
import WebPagesIcon from "~icons/material-symbols/web";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { type ConfigGroup } from "./ConfigEntry";

/**
 * Two opposite defaults are in use. `!== false` keeps an entry while its capability is unknown,
 * but `matterDevices` tests `=== true` and stays hidden until the device reports `matter_gw`.
 * Turning one test into the other changes what is offered for a device that hasn't answered.
 */
export const connectivity: ConfigGroup = (can) => ({
  title: S.dhbConnectivity,
  entries: [
    {
      name: "protocols",
      title: S.dprTitle,
      subtitle: S.dhbProtocolsSub,
      icon: ProtocolsIcon,
      tint: Ks.palette.accent,
      rights: ["protocol"],
      page: async () => (await import("../protocols/ProtocolConfigPage")).ProtocolConfigPage,
    },
    {
      name: "custom",
      title: S.dhbCustom,
      subtitle: S.dhbCustomSub,
      icon: CustomIcon,
      tint: Ks.palette.violet,
      rights: ["protocol_custom"],
      // The folder is `custom_protocol` but the right is `protocol_custom`; the right must match
      // the permission map, not the path.
      page: async () =>
        (await import("../custom_protocol/ProtocolCustomConfigPage")).ProtocolCustomConfigPage,
    },
    {
      name: "homekit",
      title: can?.matter ? "Matter" : can?.homekit ? "HomeKit" : "HomeKit / Matter",
      subtitle: S.dhbHomekitSub,
      icon: HomekitIcon,
      tint: Ks.palette.warning,
      isThere: can?.homekit !== false || can.matter !== false,
      rights: ["homekit"],
      // Matter wins in the title when a device has both, and both names show when neither is
      // reported as on. The entry goes only if `homekit` and `matter` are both false; one false
      // and one unknown keep it.
      page: async () => (await import("../homekit/HomekitConfigPage")).HomekitConfigPage,
    },
    {
      name: "matterDevices",
      title: S.dhbMatterDevices,
      subtitle: S.dhbMatterSub,
      icon: MatterDevicesIcon,
      tint: Ks.palette.teal,
      isThere: can?.matter_gw === true,
      rights: ["matter_gw"],
      web: { section: "matter_gw" },
    },
    {
      name: "tuya",
      title: S.dinTuyaTitle,
      subtitle: S.dhbTuyaSub,
      icon: TuyaIcon,
      tint: Ks.palette.danger,
      rights: ["tuya"],
      // With no `isThere`, this entry is offered whatever the device reports, provided that the
      // viewer has the right.
      page: async () => (await import("../tuya/TuyaConfigPage")).TuyaConfigPage,
    },
    {
      name: "loxone",
      title: "Loxone",
      subtitle: S.dhbLoxoneSub,
      icon: LoxoneIcon,
      tint: Ks.palette.success,
      rights: ["loxone"],
      page: async () => (await import("../loxone/LoxoneConfigPage")).LoxoneConfigPage,
    },
    {
      name: "bridge",
      title: S.dinBridgeTitle,
      subtitle: S.dhbBridgeSub,
      icon: BridgeIcon,
      tint: Ks.palette.teal,
      isThere: can?.rs485_enable !== false,
      rights: ["rs485_bridge"],
      // Only `rs485_enable` counts here. A device with RS485 off and LAN on loses this entry but
      // keeps `modbus` in the automation group.
      page: async () => (await import("../bridge/Rs485BridgeConfigPage")).Rs485BridgeConfigPage,
    },
    {
      name: "wled",
      title: S.dhbWled,
      subtitle: S.dhbWledSub,
      icon: WledIcon,
      tint: Ks.palette.warning,
      isThere: can?.wled !== false,
      rights: ["wled"],
      // An older or silent device that reports nothing about `wled` still gets this entry; only an
      // explicit false removes it.
      page: async () => (await import("../wled/WledConfigPage")).WledConfigPage,
    },
    {
      name: "lora",
      title: S.dinLoraTitle,
      subtitle: S.dhbLoraSub,
      icon: LoraIcon,
      tint: Ks.palette.violet,
      isThere: can?.lora !== false,
      rights: ["lora"],
      // The same rule holds for `lora`: unknown counts as present.
      page: async () => (await import("../lora/LoraConfigPage")).LoraConfigPage,
    },
    {
      name: "wiegand",
      title: S.dinWiegandTitle,
      subtitle: S.dhbWiegandSub,
      icon: WiegandIcon,
      tint: Ks.palette.accent,
      rights: ["wiegand"],
      page: async () => (await import("../wiegand/WiegandConfigPage")).WiegandConfigPage,
    },
    {
      name: "keywords",
      title: S.dhbSms,
      subtitle: S.dhbSmsSub,
      icon: KeywordsIcon,
      tint: Ks.palette.success,
      isThere: can?.lte_enable !== false,
      rights: ["sms_control", "sms_notify", "call"],
      // One page stands behind three rights, and a viewer with any of them, say `call` alone, gets
      // the entry. Where `lte_enable` is false it is hidden whatever the rights.
      page: async () => (await import("../keywords/SimTablesConfigPage")).SimTablesConfigPage,
    },
    {
      name: "remotes",
      title: S.dhbIrRf,
      subtitle: S.dhbIrRfSub,
      icon: RemotesIcon,
      tint: Ks.palette.danger,
      isThere: can?.ir_enable !== false || can.rf_enable !== false,
      rights: ["ir", "rf"],
      elsewhere: "/devices/device/:id/remote",
    },
    {
      name: "webPages",
      title: S.dhbPages,
      subtitle: S.dhbPagesSub,
      icon: WebPagesIcon,
      tint: Ks.palette.teal,
      rights: ["webpages"],
      // The entry before this one has no `page`: it leads to the device's remote route, and is
      // hidden only when `ir_enable` and `rf_enable` are both false.
      page: async () => (await import("../web_pages/PageAclConfigPage")).PageAclConfigPage,
    },
  ],
});
