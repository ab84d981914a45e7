import { useEffect, useState } from "react";
import type { LayerHandle } from "@/config/themes";

/** The tile or zone that a sheet is about. When it goes the sheet closes, and shows it as it last was until then. */
export const useSubject = <T>(layer: LayerHandle, subject: T | undefined): T | undefined => {
  const [last, setLast] = useState(subject);
  const isGone = subject === undefined;
  if (layer.open && !isGone && subject !== last) setLast(subject);
  useEffect(() => {
    if (isGone && layer.open) layer.close();
  }, [isGone, layer]);
  return last;
};
