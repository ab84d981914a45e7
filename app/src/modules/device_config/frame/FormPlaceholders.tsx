import { useEffect, useState } from "react";
import { KsSkeletonPage } from "@/config/themes";
import { S } from "@/generated/S";

/** In milliseconds. For a shorter wait, placeholders would only flash. */
const shortWait = 200;

/** They come a moment late: drawing them would hold back the question to the device, and a quick answer. */
export function FormPlaceholders() {
  const [areDue, setDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setDue(true), shortWait);
    return () => clearTimeout(timer);
  }, []);
  return areDue ? (
    <KsSkeletonPage kind="form" padding={0} />
  ) : (
    <output aria-label={S.ksLoading} data-loading />
  );
}
