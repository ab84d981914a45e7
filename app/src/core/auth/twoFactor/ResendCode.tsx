/*
 * Requests another code once the wait is over; with 20 seconds left the button is disabled and its
 * label counts them.
 */
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import type { useCodeByMessage } from "./useCodeByMessage";

export const ResendCode = ({ secondsLeft, busy, send }: ReturnType<typeof useCodeByMessage>) => (
  <KsButton look="text" busy={busy} disabled={secondsLeft > 0} onClick={() => void send()}>
    {secondsLeft > 0 ? S.resendCodeWait(secondsLeft) : S.resendCode}
  </KsButton>
);
