// Figures here have a point and no grouping in every language, as they stand on the meters themselves.

export interface Amount {
  readonly value: string;
  readonly unit: string;
}

export const powerAmount = (watts: number): Amount =>
  watts >= 1000 ? { value: (watts / 1000).toFixed(2), unit: "kW" } : { value: fixed(watts, 0), unit: "W" };

export const powerText = (watts: number): string => {
  const { value, unit } = powerAmount(watts);
  return `${value} ${unit}`;
};

export const carbonAmount = (kilograms: number): Amount =>
  kilograms >= 1000
    ? { value: (kilograms / 1000).toFixed(2), unit: "t CO₂" }
    : { value: kilograms.toFixed(1), unit: "kg CO₂" };

/** A dash for what isn't known. A reading just below zero is 0, not -0. */
export const fixed = (value: number | undefined, decimals = 1): string =>
  value === undefined ? "—" : value.toFixed(decimals).replace(/^-(?=[0.]+$)/, "");
