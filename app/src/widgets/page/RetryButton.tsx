import { useState } from "react";
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";

/** Turns while it tries, so that people see that it did when the outcome is the same. */
export const RetryButton = ({ onRetry }: { onRetry: () => unknown }) => {
  const [isTrying, setTrying] = useState(false);
  const retry = async () => {
    setTrying(true);
    await onRetry();
    setTrying(false);
  };
  return (
    <KsButton look="text" style={{ flex: "none" }} busy={isTrying} onClick={retry}>
      {S.tryAgain}
    </KsButton>
  );
};
