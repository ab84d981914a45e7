import { useEffect, useState } from "react";
import type { LayerHandle } from "@/config/themes";

/** The tile or zone that a sheet is about. If it is deleted the sheet closes, and shows its last state until then. */
export const useSubject = <T>(layer: LayerHandle, subject: T | undefined): T | undefined => {
  const [last, setLast] = useState(subject);
  const isGone = subject === undefined;
  if (layer.open && !isGone && subject !== last) setLast(subject);
  useEffect(() => {
    if (isGone && layer.open) layer.close();
  }, [isGone, layer]);
  return last;
};
