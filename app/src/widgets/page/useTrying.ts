import { useState } from "react";

/** Whether it is being tried again, so that people see that it was when the outcome is the same. */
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
