import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";

interface Props {
  secondsLeft: number;
  busy: boolean;
  onSend: () => void;
}

export const ResendCode = ({ secondsLeft, busy, onSend }: Props) => (
  <KsButton look="text" busy={busy} disabled={secondsLeft > 0} onClick={onSend}>
    {secondsLeft > 0 ? S.resendCodeWait(secondsLeft) : S.resendCode}
  </KsButton>
);
