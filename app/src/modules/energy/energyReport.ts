/*
 * Turns a list of meters into what the section of saved reports takes: the devices to choose from,
 * the columns of its daily table and the fields of its totals, with cost labels that carry the
 * currency symbol.
 */
import { S } from "@/generated/S";
import { decimals, deviceColumn, shortId } from "@/widgets/reports/columns";
import type { ReportsSectionProps } from "@/widgets/reports/report";
import { devicesOf, type Meter } from "./meters/Meter";
import { currencySymbol } from "./tariff/localTariff";

/** What the section of saved reports needs to know of energy. */
export function energyReport(meters: readonly Meter[], currency: string | undefined): ReportsSectionProps {
  // Several meters of one device give one entry here, and an empty name falls back to shortId.
  const devices = devicesOf(meters).map(({ id, name }) => ({ id, name: name || shortId(id) }));
  const symbol = currencySymbol(currency);
  // Shared by the days and the totals, so both keep the same key, label and format.
  const peak = { key: "peakW", label: S.egColPeak, format: decimals(0) };
  return {
    basePath: "/api/energy",
    title: S.egTitle,
    devices,
    dayColumns: [
      { key: "day", label: S.egColDay },
      deviceColumn(devices),
      { key: "kwh", label: "kWh", format: decimals(2) },
      { key: "cost", label: S.egColCost(symbol), format: decimals(2) },
      peak,
    ],
    totalFields: [
      { key: "kwh", label: S.egColTotalKwh, format: decimals(2) },
      { key: "cost", label: S.egColTotalCost(symbol), format: decimals(2) },
      peak,
    ],
  };
}
