/*
 * Describes each sensor type by its units and the wiring it uses, for both the form and the saving
 * of slots.
 */
import { S } from "@/generated/S";

interface SensorType {
  readonly label: string;
  readonly units: readonly string[];
  readonly hasPin?: true;
  readonly hasPullUp?: true;
  /** What the key `addr` means for it, where it uses that. */
  readonly address?: string;
}

const degrees = ["°C", "°F"];
const lengths = ["mm", "cm"];
const onOnePin = { hasPin: true, hasPullUp: true } as const;
const unknown = { units: ["—"] };

/** In the order of the firmware's codes, from 0. */
export const sensorTypes = (): SensorType[] => [
  { label: S.ctNone, ...unknown },
  { label: "DS18B20", units: degrees, ...onOnePin },
  { label: "DHT11", units: degrees, ...onOnePin },
  { label: "DHT22", units: degrees, ...onOnePin },
  { label: "AHT20 (I2C)", units: degrees, address: S.dseI2c },
  { label: "JSN-SR04T (Ultrasonic)", units: lengths, hasPin: true, address: S.dseEcho },
  { label: "A02YY4W (Modbus RTU)", units: lengths, address: S.dseSlave },
  { label: S.dseRpm, units: ["RPM", "Hz"], ...onOnePin, address: S.dsePulses },
  { label: S.dseFlow, units: ["L/min", "mL/min"], ...onOnePin, address: "K×10" },
];

/**
 * The code is the position in the list: 4 gives the AHT20, with an address but no pin. Codes past
 * the last, 8, fall back to `unknown`, so they have no wiring and their stored `gpio` and `addr`
 * are saved unchanged.
 */
export const sensorType = (code: number): Omit<SensorType, "label"> => sensorTypes()[code] ?? unknown;
