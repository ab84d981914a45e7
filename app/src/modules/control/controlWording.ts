import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";

/** In the place of a value that the device has not told. */
export const untold = ({ data, error }: Pick<Load<unknown>, "data" | "error">): string =>
  (data ?? error) === undefined ? "…" : S.cpUnknown;
