import { Ks } from "@/config/themes";

/** Of a driver or a trip. It goes by the score as it came: 79.6 shows as 80, in amber. */
export const scoreColor = (score: number): string =>
  score >= 80 ? Ks.palette.success : score >= 55 ? Ks.palette.warning : Ks.palette.danger;
