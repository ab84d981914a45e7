import { Ks } from "@/config/themes";

/** For a driver or a trip. Uses the unrounded score: 79.6 shows as 80, in amber. */
export const scoreColor = (score: number): string =>
  score >= 80 ? Ks.palette.success : score >= 55 ? Ks.palette.warning : Ks.palette.danger;
