import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { spanText } from "@/utils/format";
import { round } from "@/utils/round";
import { Vehicle } from "../data/Vehicle";

/** "online" reports, but its position or speed is unknown. */
export type VehicleStatus = "offline" | "moving" | "online" | "parked";
export type StatusFilter = "all" | Exclude<VehicleStatus, "online">;

export const statusOf = (vehicle: Vehicle, now: number): VehicleStatus => {
  if (Vehicle.isStale(vehicle, now)) return "offline";
  if (Vehicle.isMoving(vehicle)) return "moving";
  return vehicle.position && vehicle.speed !== undefined ? "parked" : "online";
};

/** Opaque, since it also fills markers that carry a white icon. */
export const doubtful = "light-dark(#595d66, #8790a6)";

/** Grey wherever the position can't be trusted, whatever the status. */
export const statusColor = (vehicle: Vehicle, now: number): string => {
  if (Vehicle.isStale(vehicle, now) || !vehicle.hasFix) return doubtful;
  return Vehicle.isMoving(vehicle) ? Ks.palette.success : "var(--ks-primary)";
};

export const statusLabel = (status: VehicleStatus): string =>
  ({ moving: S.flMoving, parked: S.flParked, offline: S.dvOffline, online: S.dvOnline })[status];

/** A time in the future, from a tracker whose clock is ahead, counts as just now. */
export const lastSeenText = (time: number | undefined, now: number): string => {
  if (time === undefined) return S.flNever;
  const age = Math.max(0, now - time);
  return S.tmAgo(age < 60_000 ? S.auDurS(Math.trunc(age / 1000)) : spanText(age));
};

export const statusLine = (vehicle: Vehicle, now: number): string => {
  const { speed = 0, satellites = 0, lastTs } = vehicle;
  const status = statusOf(vehicle, now);
  if (status === "offline") return S.flOfflineAgo(lastSeenText(lastTs, now));
  if (status === "moving") return S.flSpeedSats(round(speed), satellites);
  return status === "parked" ? S.flParkedSats(satellites) : S.dvOnline;
};
