import * as read from "@/utils/read";
import { round } from "@/utils/round";

const figures = {
  rpm: "obd_rpm",
  speedKmh: "obd_speed",
  coolantC: "obd_coolant",
  loadPct: "obd_load",
  throttlePct: "obd_throttle",
  intakeC: "obd_iat",
  mafGs: "obd_maf",
  runtimeS: "obd_runtime",
  voltMv: "obd_volt",
  fuelPct: "obd_fuel",
  /** The check-engine light: 1 is on. */
  mil: "obd_mil",
  dtcCount: "obd_dtc",
} as const;

export const obdKeys = [...Object.values(figures), "obd_vin", "obd_dtcs"];

/** What a vehicle's diagnostic port last reported. */
export type ObdSnapshot = { readonly [Figure in keyof typeof figures]?: number } & {
  readonly vin: string | undefined;
  /** The stored fault codes. */
  readonly codes: readonly string[];
  readonly hasData: boolean;
  /** The time of the newest value. */
  readonly ts: number | undefined;
};

export const ObdSnapshot = {
  fromLatest(values: Readonly<Record<string, string>>, ts: number | undefined): ObdSnapshot {
    const known = Object.entries(figures).flatMap(([figure, key]) => {
      const number = read.numeric(values[key]);
      // A negative level means that the vehicle doesn't report its fuel.
      const isKnown = number !== undefined && (figure !== "fuelPct" || round(number) >= 0);
      return isKnown ? [[figure, round(number)] as const] : [];
    });
    const { obd_vin: vin, obd_dtcs: dtcs = "" } = values;
    return {
      ...Object.fromEntries(known),
      vin,
      codes: dtcs.split(",").flatMap((code) => read.trimmed(code) ?? []),
      hasData: known.length > 0 || Boolean(vin) || dtcs !== "",
      ts,
    };
  },
};
