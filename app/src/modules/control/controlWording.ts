import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";

/** Stands for a value that the device has not reported. */
export const untold = ({ data, error }: Pick<Load<unknown>, "data" | "error">): string =>
  (data ?? error) === undefined ? "…" : S.cpUnknown;
