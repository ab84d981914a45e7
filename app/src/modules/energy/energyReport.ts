import { S } from "@/generated/S";
import * as read from "@/utils/read";
import type { ReportsSectionProps } from "@/widgets/reports/ReportsSection";
import { fixed } from "./energyWording";
import { devicesOf, type Meter } from "./meters/Meter";
import { currencySymbol } from "./tariff/localTariff";

const shortId = (id: string) => id.slice(0, 8);
const decimals = (count: number) => (value: unknown) => fixed(read.numeric(value) ?? 0, count);

/** What the section of saved reports needs to know of energy. */
export function energyReport(meters: readonly Meter[], currency: string): ReportsSectionProps {
  const devices = devicesOf(meters).map(({ id, name }) => ({ id, name: name || shortId(id) }));
  const nameOf = (value: unknown) => {
    const id = read.asText(value) ?? "";
    return devices.find((device) => device.id === id)?.name ?? shortId(id);
  };
  const symbol = currencySymbol(currency);
  const peak = { key: "peakW", label: S.egColPeak, format: decimals(0) };
  return {
    basePath: "/api/energy",
    title: S.egTitle,
    devices,
    dayColumns: [
      { key: "day", label: S.egColDay },
      { key: "deviceId", label: S.egColDevice, format: nameOf },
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
