import { fixed } from "@/utils/fixed";

// Figures here have a point and no grouping in every language, as they stand on the meters themselves.

export interface Amount {
  readonly value: string;
  readonly unit: string;
}

export const powerAmount = (watts: number | undefined): Amount =>
  watts !== undefined && Math.abs(watts) >= 1000
    ? { value: (watts / 1000).toFixed(2), unit: "kW" }
    : { value: fixed(watts, 0), unit: watts === undefined ? "" : "W" };

export const powerText = (watts: number | undefined): string => {
  const { value, unit } = powerAmount(watts);
  return `${value} ${unit}`.trim();
};

export const carbonAmount = (kilograms: number): Amount =>
  kilograms >= 1000
    ? { value: (kilograms / 1000).toFixed(2), unit: "t CO₂" }
    : { value: kilograms.toFixed(1), unit: "kg CO₂" };
