/*
 * Turns the capabilities of a device into short words and a line about its make.
 */
import { S } from "@/generated/S";
import type { DeviceCapabilities } from "../DeviceCapabilities";

/**
 * The filter drops false, undefined and also 0, so output_num 0 adds no word.
 */
export const capabilityWords = (can: DeviceCapabilities): string[] =>
  [
    can.output_num && S.capOutputs(can.output_num),
    can.sensor_num && S.capSensors(can.sensor_num),
    can.energy && S.lbkEnergymeter,
    can.water && S.lbkWatermeter,
    can.wled && S.lnLights,
    can.ir_enable && S.capInfrared,
    can.rf_enable && "RF",
    can.rs485_enable && "RS-485",
    can.lte_enable && "LTE",
    can.lora && "LoRa",
    can.gps && "GPS",
    can.zigbee && "Zigbee",
    can.matter && "Matter",
  ].filter((word) => typeof word === "string");

/**
 * Without serial and firmware this is an empty string, on which the card relies to leave the line
 * out.
 */
export const makeText = ({ serial, firmware }: DeviceCapabilities): string =>
  [serial && S.capSerial(serial), firmware && S.capFirmware(firmware)].filter(Boolean).join(" · ");
