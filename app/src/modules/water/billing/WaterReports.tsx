import { useDevicesById } from "@/core/data/useDevicesById";
import { S } from "@/generated/S";
import { decimals, deviceColumn, shortId } from "@/widgets/reports/columns";
import { ReportsSection } from "@/widgets/reports/ReportsSection";

export function WaterReports({ deviceIds }: { deviceIds: readonly string[] }) {
  const named = useDevicesById(deviceIds).data;
  const devices = deviceIds.map((id) => ({
    id,
    name: named?.find((one) => one.id === id)?.name ?? shortId(id),
  }));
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
        { key: "sensorIndex", label: S.wtColSensor },
        level,
        { key: "usageL", label: S.wtColUsage, format: decimals(1) },
        ...pump,
      ]}
      totalFields={[{ key: "usageL", label: S.wtColTotalUsage, format: decimals(1) }, level, ...pump]}
    />
  );
}
