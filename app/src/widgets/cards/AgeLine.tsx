import { Ks } from "@/config/themes";
import { ageText } from "@/utils/ageText";
import { useNow } from "@/utils/useNow";

/** The age of a value that was read `at` this time, once it no longer counts as live. */
export const AgeLine = ({ at, silentAfter }: { at: number | undefined; silentAfter?: number }) => {
  const age = ageText(at, useNow(), silentAfter);
  return age && <p style={{ color: Ks.ink(Ks.palette.warning), fontSize: "0.8125rem" }}>{age}</p>;
};
