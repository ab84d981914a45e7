import { Ks } from "@/config/themes";
import { S } from "@/generated/S";

const { success, warning, danger } = Ks.palette;

/** The word and the colour of a comfort level. */
export const comfortLook = (level: number) =>
  [
    { label: S.evGood, color: success },
    { label: S.evFair, color: warning },
    { label: S.evPoor, color: danger },
  ][level] ?? { label: S.cpUnknown, color: "var(--ks-text-lo)" };
