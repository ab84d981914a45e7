import { Ks } from "@/config/themes";
import { ageText } from "@/utils/ageText";
import { useNow } from "@/utils/useNow";

/** Under what was last read `at` that time, once that can't pass for live any more. */
export const AgeLine = ({ at, silentAfter }: { at: number | undefined; silentAfter?: number }) => {
  const age = ageText(at, useNow(), silentAfter);
  return age && <p style={{ color: Ks.ink(Ks.palette.warning), fontSize: "0.8125rem" }}>{age}</p>;
};
