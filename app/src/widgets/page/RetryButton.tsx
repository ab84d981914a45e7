/*
 * Text button that runs `onRetry` through `useTrying`, which keeps it busy meanwhile and ignores
 * further taps.
 */
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import { useTrying } from "./useTrying";

export const RetryButton = ({ onRetry }: { onRetry: () => unknown }) => {
  const { isTrying, retry } = useTrying(onRetry);
  return (
    <KsButton look="text" style={{ flex: "none" }} busy={isTrying} onClick={retry}>
      {S.tryAgain}
    </KsButton>
  );
};
