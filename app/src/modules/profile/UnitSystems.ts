/*
 * Holds the unit systems on offer, reads a stored one and gives its name in the user's language.
 */
import { S } from "@/generated/S";
import * as read from "@/utils/read";

const values = ["metric", "imperial", "auto", "hybrid"] as const;

export type UnitSystem = (typeof values)[number];

export const UnitSystems = {
  values,

  // Capitals don't matter, as the profile is saved with "METRIC". Anything else, such as 7 or
  // nothing, becomes "auto".
  fromString: (stored: unknown): UnitSystem => read.oneOf(read.text(stored)?.toLowerCase(), values) ?? "auto",

  getLocalizedName: (system: UnitSystem): string =>
    ({
      metric: S.metricUnitSystem,
      imperial: S.imperialUnitSystem,
      auto: S.autoUnitSystem,
      hybrid: S.hybridUnitSystem,
    })[system],
};
