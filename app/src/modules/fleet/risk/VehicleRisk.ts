import type { JsonObject } from "@kestrin/client";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { fixed } from "@/utils/fixed";

export type VehicleRisk = ReturnType<typeof readRisk>;

export const readRisk = (json: JsonObject) => ({
  deviceName: read.asText(json["deviceName"]) ?? "",
  riskScore: read.decimal(json["riskScore"]) ?? 0,
  driverName: read.asText(json["driverName"]),
  driverScore: read.decimal(json["driverScore"]),
  distanceKm: read.decimal(json["distanceKm"]) ?? 0,
  overspeedCount: read.whole(json["overspeedCount"]) ?? 0,
  harshCount: read.whole(json["harshCount"]) ?? 0,
  alertCount: read.whole(json["alertCount"]) ?? 0,
  criticalCount: read.whole(json["criticalCount"]) ?? 0,
});

/** The backend lists the riskiest first. */
export const hotspotsOf = (vehicles: readonly VehicleRisk[]) =>
  vehicles.slice(0, 3).filter(({ riskScore }) => riskScore > 0);

export const riskColor = (score: number): string =>
  score >= 70 ? Ks.palette.danger : score >= 40 ? Ks.palette.warning : Ks.palette.success;

export function riskFacts(risk: VehicleRisk): { text: string; color?: string }[] {
  const { driverName, driverScore, distanceKm, overspeedCount, harshCount, alertCount, criticalCount } = risk;
  const score = driverScore === undefined ? "" : ` (${fixed(driverScore, 0)})`;
  return [
    { text: driverName === undefined ? S.fxNoDriver : driverName + score },
    { text: `${fixed(distanceKm, 0)} km` },
    overspeedCount > 0 && { text: S.fxOverCount(overspeedCount), color: Ks.palette.warning },
    harshCount > 0 && { text: S.fxHarshCount(harshCount), color: Ks.palette.danger },
    alertCount > 0 && {
      text: criticalCount > 0 ? S.fxAlertsCritical(alertCount, criticalCount) : S.fxAlertsCount(alertCount),
    },
  ].filter((fact) => fact !== false);
}
