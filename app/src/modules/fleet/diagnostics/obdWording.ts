/*
 * Turns a snapshot of engine readings into what people see: a list of labelled values, a line
 * about the fault lamp and a note on old data. The three exported functions are independent of
 * each other and take the same snapshot. Readings that the snapshot lacks stay undefined in the
 * list instead of becoming zero, so a missing value can't be taken for a measured one.
 */
import AirIcon from "~icons/material-symbols/air-rounded";
import BatteryIcon from "~icons/material-symbols/battery-charging-full-outline-rounded";
import CoolantIcon from "~icons/material-symbols/device-thermostat-rounded";
import FuelIcon from "~icons/material-symbols/local-gas-station-outline-rounded";
import FlowIcon from "~icons/material-symbols/mode-fan-outline";
import RpmIcon from "~icons/material-symbols/rotate-right-rounded";
import SpeedIcon from "~icons/material-symbols/speed-outline-rounded";
import TimerIcon from "~icons/material-symbols/timer-outline-rounded";
import ThrottleIcon from "~icons/material-symbols/tune-rounded";
import LoadIcon from "~icons/material-symbols/weight-outline";
import { Ks, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { numberText, spanText } from "@/utils/format";
import { round } from "@/utils/round";
import type { ObdSnapshot } from "../data/ObdSnapshot";

interface Reading {
  readonly label: string;
  readonly icon: Icon;
  /**
   * Undefined when the vehicle hasn't sent it. The entry stays in the list all the same, so the
   * order and number of readings don't change.
   */
  readonly value: string | number | undefined;
  readonly unit?: string;
  /** Set when the value needs attention. */
  readonly color?: string | undefined;
}

/**
 * Shows the two largest units and drops the rest: 3725 seconds is "1h 2m", without the 5 seconds
 * left over, 125 is "2m 5s" and 45 is "45s".
 */
const runtimeText = (seconds: number): string => {
  const [hours, minutes] = [Math.trunc(seconds / 3600), Math.trunc((seconds % 3600) / 60)];
  if (hours > 0) return `${hours}h ${minutes}m`;
  return minutes > 0 ? `${minutes}m ${seconds % 60}s` : `${seconds}s`;
};

/**
 * The fallbacks in the colour tests (0 for coolant, 100 for fuel, Infinity for voltage) lie on the
 * harmless side of their limits, so a missing reading gets no colour.
 */
export function readingsOf(obd: ObdSnapshot): Reading[] {
  const { coolantC, fuelPct, voltMv, runtimeS } = obd;
  const { danger, warning } = Ks.palette;
  // Text for display, rounded to one decimal. The warning further down compares voltMv itself,
  // since 11,799 mV would pass as 11.8 after rounding.
  const volts = voltMv === undefined ? undefined : numberText(voltMv / 1000, 1);
  return [
    { label: "RPM", icon: RpmIcon, value: obd.rpm },
    { label: S.flSpeed, icon: SpeedIcon, value: obd.speedKmh, unit: "km/h" },
    {
      label: S.fxCoolant,
      icon: CoolantIcon,
      value: coolantC,
      unit: "°C",
      color: (coolantC ?? 0) >= 106 ? danger : undefined,
    },
    { label: S.fxLoad, icon: LoadIcon, value: obd.loadPct, unit: "%" },
    { label: S.fxThrottle, icon: ThrottleIcon, value: obd.throttlePct, unit: "%" },
    { label: S.fxIntake, icon: AirIcon, value: obd.intakeC, unit: "°C" },
    { label: "MAF", icon: FlowIcon, value: obd.mafGs, unit: "g/s" },
    {
      label: S.flFuel,
      icon: FuelIcon,
      value: fuelPct,
      unit: "%",
      color: (fuelPct ?? 100) < 15 ? warning : undefined,
    },
    {
      label: S.fxBattery,
      icon: BatteryIcon,
      value: volts,
      unit: "V",
      color: (voltMv ?? Infinity) < 11_800 ? warning : undefined,
    },
    {
      label: S.fxRunTime,
      icon: TimerIcon,
      value: runtimeS === undefined ? undefined : runtimeText(runtimeS),
    },
  ];
}

/**
 * The count matters once mil is 1: with no codes counted it gives the plain lamp text, with 2 it
 * gives the text that names the number.
 */
export const lampText = ({ mil, dtcCount = 0 }: ObdSnapshot): string =>
  mil !== 1 ? S.fxNoFaults : dtcCount < 1 ? S.fxMil : S.fxMilCodes(dtcCount);

/** Undefined while the readings are fresh. They also stop in a tunnel, while the engine runs. */
export const staleText = ({ ts, rpm = 0, speedKmh = 0 }: ObdSnapshot, now: number): string | undefined => {
  // A snapshot without a time gets no note either, as there is no age to tell.
  if (ts === undefined || now - ts <= 60_000) return undefined;
  // Rounds to whole minutes before wording: 150,000 ms is 2.5 and becomes 3 minutes. As the age is
  // above one minute here, it can't round down to 0.
  const age = spanText(60_000 * round((now - ts) / 60_000));
  // Goes by the last known movement. Missing rpm and speed count as 0, so an empty snapshot gets
  // the text for an engine that is off.
  return rpm > 0 || speedKmh > 0 ? S.avLastSeen(S.tmAgo(age)) : S.fxLastReading(age);
};
