/*
 * Lists the sections of a device's settings in titled groups, each section as a pair of its key
 * and the label that people read. It is a function, so that the translated labels are read from
 * `S` at each call, while names such as "Zigbee" or "KNX" are written out because they are the
 * same in all languages.
 */
import { S } from "@/generated/S";

interface SectionGroup {
  readonly group: string;
  /**
   * The key comes first, then the label. Both are strings, so the compiler won't notice if they
   * are swapped. Keys are unique across all groups, but labels needn't be: "network" has the same
   * text as its group.
   */
  readonly sections: readonly (readonly [key: string, label: string])[];
}

/** The parts of a device's settings that can be granted one by one. */
export const sectionDefs = (): SectionGroup[] => [
  {
    group: "I/O",
    sections: [
      ["device_config", S.dmsDeviceConfig],
      ["outputs", S.ctOutputs],
      ["inputs", S.ctInputs],
      ["sensors", S.secSensors],
      ["adc_dac", "ADC / DAC"],
      ["addon", S.dhbMeters],
    ],
  },
  {
    group: S.dhbNetwork,
    sections: [
      ["network", S.dhbNetwork],
      ["system", S.dhbSystem],
      ["protocol", S.dcProtocol],
      ["protocol_custom", S.dhbCustom],
      ["webpages", S.prmWebPages],
      ["maintenance", S.dhbMaintenance],
    ],
  },
  {
    group: S.swAutomation,
    sections: [
      ["ifttt", "IFTTT"],
      ["extdev", S.dhbLinked],
      ["loop", S.dhbLoopsTitle],
      ["counters", S.ctCounters],
    ],
  },
  {
    group: S.rstSmart,
    sections: [
      ["zigbee", "Zigbee"],
      ["wled", "WLED"],
      ["lora", "LoRa"],
      ["matter_gw", S.dhbMatterDevices],
      ["strip", S.prmLedStrip],
      ["dmx", "DMX512"],
    ],
  },
  {
    group: S.ksIntegrations,
    sections: [
      ["tuya", "Tuya"],
      ["loxone", "Loxone"],
      ["homekit", "HomeKit / Matter"],
      ["knx", "KNX"],
      ["bacnet", "BACnet"],
    ],
  },
  {
    group: S.dmsComms,
    sections: [
      ["obd", S.prmObd],
      ["rf", S.prmRfCodes],
      ["ir", S.prmIrCodes],
      ["rs485_bridge", S.dmsRs485Bridge],
      ["geofence", S.prmGeofences],
      ["notify", S.dmsNotifications],
      ["sms_control", S.dmsSmsControl],
      ["sms_notify", S.dmsSmsNotify],
      ["call", S.dmsCallControl],
    ],
  },
  { group: S.prmAccess, sections: [["wiegand", "Wiegand"]] },
];
