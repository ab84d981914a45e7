import { isRecent, soundTime } from "@/utils/known";
import * as read from "@/utils/read";
import type { Latest } from "@/utils/services/brand/fetchLatest";
import { meanOf } from "@/widgets/trends/fetchBuckets";

export const slots = [1, 2, 3, 4, 5, 6, 7, 8];
const quantities = ["voltage", "current", "power", "energy", "freq", "pf"] as const;
type Quantity = (typeof quantities)[number];

export const meterKey = (slot: number, quantity: Quantity) => `addon${slot}_${quantity}`;
export const keysOf = (slot: number) => quantities.map((quantity) => meterKey(slot, quantity));

/** Any of these makes a slot a meter. */
const marks = ["power", "voltage", "energy"] as const;
export const meterMarks = slots.flatMap((slot) => marks.map((quantity) => meterKey(slot, quantity)));

export interface MeterDevice {
  readonly id: string;
  readonly name: string;
}

/** An add-on slot of a device with its newest readings: V, A, W, kWh, Hz and the power factor. */
export interface Meter extends Readonly<Partial<Record<Quantity, number | undefined>>> {
  readonly id: string;
  readonly deviceId: string;
  readonly name: string;
  readonly slot: number;
  /** The time of the newest of them. */
  readonly heardAt: number;
}

export const readMeter = ({ id, name }: MeterDevice, slot: number, latest: Latest): Meter => {
  const readings = quantities.map((quantity) => [quantity, latest[meterKey(slot, quantity)]] as const);
  return {
    ...Object.fromEntries(readings.map(([quantity, reading]) => [quantity, read.numeric(reading?.value)])),
    id: `${id} ${slot}`,
    deviceId: id,
    name,
    slot,
    heardAt: Math.max(...readings.map(([, reading]) => soundTime(reading?.ts ?? 0))),
  };
};

export const readMeters = (device: MeterDevice, latest: Latest): Meter[] =>
  slots
    .filter((slot) => marks.some((quantity) => read.isMeasured(latest[meterKey(slot, quantity)]?.value)))
    .map((slot) => readMeter(device, slot, latest));

const staleAfter = 120_000;

export const isStale = ({ heardAt }: Meter, now: number) => !isRecent(heardAt, staleAfter, now);

export const meterTitle = ({ name, slot }: Meter) => `${name} · A${slot}`;
export const byPower = (a: Meter, b: Meter) => (b.power ?? 0) - (a.power ?? 0);

/** The total of the meters that report the quantity; undefined if none does. */
export const totalOf = (meters: readonly Meter[], quantity: Quantity) => {
  const told = meters.flatMap((meter) => meter[quantity] ?? []);
  return told.length > 0 ? told.reduce((sum, value) => sum + value) : undefined;
};

export const averagePowerFactor = (meters: readonly Meter[]) => meanOf(meters.flatMap(({ pf }) => pf ?? []));

/** Each once, in the order of their first meters. */
export const devicesOf = (meters: readonly Meter[]): MeterDevice[] =>
  [...new Map(meters.map(({ deviceId, name }) => [deviceId, name]))].map(([id, name]) => ({ id, name }));
