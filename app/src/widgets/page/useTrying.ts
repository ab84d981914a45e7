import { useState } from "react";

/** Whether a retry is running, so that people see it even if the result is the same. */
export const useTrying = (onRetry: () => unknown) => {
  const [isTrying, setTrying] = useState(false);
  const retry = async () => {
    if (isTrying) return;
    setTrying(true);
    await onRetry();
    setTrying(false);
  };
  return { isTrying, retry };
};
