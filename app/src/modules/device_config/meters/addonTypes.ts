import { S } from "@/generated/S";

/** By their code, from 0. */
export const addonTypes = () => [
  S.ctNone,
  "PZEM-004T (UART)",
  "ZMPT101B (AC Voltage)",
  "SCT-013 (AC Current)",
  "JSY-MK-333 (3-Phase)",
  "Modbus DI",
  "Modbus DO",
  "PZEM-016 (RS485)",
  "SDM120 (RS485)",
  "JSY-MK-194 (RS485)",
  "PZEM-017 (RS485 DC)",
  "SDM230 (RS485)",
  "SDM630 (3-Phase RS485)",
];

/** How a kind of hardware is wired, and so which fields it has. */
export const addonFlags = (type: number) => {
  const isUart = type === 1;
  const isAnalog = type === 2 || type === 3;
  return {
    pinLabel: isUart ? "RX GPIO" : "ADC GPIO",
    transmitPinLabel: "TX GPIO",
    hasPin: isUart || isAnalog,
    hasTransmitPin: isUart,
    hasAddress: type >= 4 && type <= 12,
    hasCalibration: isAnalog,
  };
};
