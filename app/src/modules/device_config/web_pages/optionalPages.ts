/*
 * Lists the hideable pages of the controller's web interface in five groups, each with the
 * heading, icon and colour of its card. PageAclConfigPage turns every entry of pages into a chip,
 * and webPageSettings joins the chosen file names into one text for the controller. The groups are
 * built on each call, which reads the labels from S afresh.
 */
import CommsIcon from "~icons/material-symbols/cell-tower-rounded";
import AutomationIcon from "~icons/material-symbols/account-tree-outline-rounded";
import IntegrationsIcon from "~icons/material-symbols/extension-outline-rounded";
import ChannelsIcon from "~icons/material-symbols/toggle-on-outline";
import CoreIcon from "~icons/material-symbols/web";
import { Ks, type Icon } from "@/config/themes";
import { S } from "@/generated/S";

/**
 * Everything but pages is spread onto ConfigCard, so the other names must stay those of its props.
 */
interface PageGroup {
  readonly title: string;
  readonly icon: Icon;
  /**
   * Also the React key of the card, so two groups can't share a colour.
   */
  readonly color: string;
  /**
   * From file name to label. The file name is what gets saved, so it has to match the controller's
   * exactly: "loop.html" is sent, S.dhbLoopsTitle is seen.
   */
  readonly pages: Readonly<Record<string, string>>;
}

/** The pages of a controller's own web interface that can be hidden: what each file is called, in groups. */
export const optionalPages = (): PageGroup[] => [
  {
    title: S.dmsCore,
    icon: CoreIcon,
    color: Ks.palette.accent,
    pages: {
      "monitor.html": S.dmsMonitor,
      "network_setting.html": S.dhbNetwork,
      "system_setting.html": S.dhbSystem,
    },
  },
  {
    title: "I/O",
    icon: ChannelsIcon,
    color: Ks.palette.success,
    pages: {
      "input_setting.html": S.phChanInput,
      "output_setting.html": S.scKindOutput,
      "adc_dac_setting.html": "ADC / DAC",
      "dac_dimmer_setting.html": S.dmsDacDimmer,
      "sensor_setting.html": S.difSensor,
      "device_config.html": S.dmsDeviceConfig,
    },
  },
  {
    title: S.swAutomation,
    icon: AutomationIcon,
    color: Ks.palette.violet,
    pages: { "ifttt.html": "IFTTT", "loop.html": S.dhbLoopsTitle },
  },
  {
    title: S.dmsComms,
    icon: CommsIcon,
    color: Ks.palette.teal,
    pages: {
      "ir_setting.html": "IR",
      "rf_setting.html": "RF",
      "rs485_bridge_setting.html": S.dmsRs485Bridge,
      "protocol_wiegand.html": "Wiegand",
      "sms_control_setting.html": S.dmsSmsControl,
      "sms_notify_setting.html": S.dmsSmsNotify,
      "call_control_setting.html": S.dmsCallControl,
      "geofence_setting.html": S.dmsGeofence,
      "notify_setting.html": S.dmsNotifications,
    },
  },
  {
    title: S.ksIntegrations,
    icon: IntegrationsIcon,
    color: Ks.palette.warning,
    pages: {
      "protocol_general.html": S.dcProtocol,
      "protocol_custom.html": S.dhbCustom,
      "protocol_homekit.html": "HomeKit",
      "protocol_loxone.html": "Loxone",
      "protocol_tuya.html": "Tuya",
      "protocol_lora.html": "LoRa",
      "protocol_zigbee.html": "Zigbee",
      "protocol_energy.html": S.whEnergy,
      "wled.html": "WLED",
    },
  },
];
