/*
 * Draws a vehicle's status as a round avatar and as a labelled pill. Both take their color from
 * statusColor, so with the same `now` they match.
 */
import type { CSSProperties } from "react";
import CarIcon from "~icons/material-symbols/directions-car-rounded";
import ArrowIcon from "~icons/material-symbols/navigation-rounded";
import { Ks } from "@/config/themes";
import { NowPill } from "@/widgets/NowPill";
import { Vehicle } from "../data/Vehicle";
import styles from "./VehicleStatus.module.css";
import { statusColor, statusLabel, statusOf } from "./vehicleWording";

interface Props {
  vehicle: Vehicle;
  now: number;
}

/**
 * The icon depends on isMoving, which gets no time, while the color turns grey once the vehicle is
 * stale.
 */
export const StatusAvatar = ({ vehicle, now }: Props) => {
  const color = statusColor(vehicle, now);
  return (
    <span className={styles.avatar} style={{ "--color": color, color: Ks.ink(color) } as CSSProperties}>
      {Vehicle.isMoving(vehicle) ? <ArrowIcon /> : <CarIcon />}
    </span>
  );
};

export const StatusPill = ({ vehicle, now }: Props) => (
  <NowPill label={statusLabel(statusOf(vehicle, now))} color={statusColor(vehicle, now)} />
);
