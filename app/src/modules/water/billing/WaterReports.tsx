/*
 * Sets up the shared reports section for water: which devices can be reported on, the columns of
 * the daily table and the fields of the totals. The devices are derived from the configured
 * sensors, and the level and pump columns are defined once and used in both tables.
 */
import type { JsonObject } from "@kestrin/client";
import { useDevicesById } from "@/core/data/useDevicesById";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { decimals, deviceColumn, shortId } from "@/widgets/reports/columns";
import { ReportsSection } from "@/widgets/reports/ReportsSection";
import { devicesOf } from "../scan/useScan";
import { hkey, type Sensor } from "../sensors/Sensor";

export function WaterReports({ sensors }: { sensors: readonly Sensor[] }) {
  const deviceIds = devicesOf(...sensors);
  // Undefined until the names are loaded; until then, and for a device that isn't found, the short
  // id stands in.
  const named = useDevicesById(deviceIds).data;
  const devices = deviceIds.map((id) => ({
    id,
    name: named?.find((one) => one.id === id)?.name ?? shortId(id),
  }));
  // Numbered as on the device's own page.
  const sensorOf = (index: unknown, { deviceId }: JsonObject) => {
    // Has to have the same form as `hkey`, or no label is found and the cell shows the number
    // alone.
    const key = `${read.asText(deviceId)}:${read.asText(index)}`;
    // The index counts from 0 and the shown number from 1, so index 1 of a sensor labelled Roof
    // reads "2 · Roof".
    const number = (read.numeric(index) ?? 0) + 1;
    return [number, sensors.find((sensor) => hkey(sensor) === key)?.label].filter(Boolean).join(" · ");
  };
  const level = { key: "avgLevelPct", label: S.wtColAvgLevel, format: decimals(0) };
  const pump = [
    { key: "pumpRunSec", label: S.wtColPumpRun },
    { key: "pumpCycles", label: S.wtColPumpCycles },
  ];
  return (
    <ReportsSection
      basePath="/api/water"
      title={S.wtTitle}
      devices={devices}
      dayColumns={[
        { key: "day", label: S.egColDay },
        deviceColumn(devices),
        { key: "sensorIndex", label: S.wtColSensor, format: sensorOf },
        level,
        { key: "usageL", label: S.wtColUsage, format: decimals(1) },
        ...pump,
      ]}
      totalFields={[{ key: "usageL", label: S.wtColTotalUsage, format: decimals(1) }, level, ...pump]}
    />
  );
}
