/*
 * Draws a waiting sign-in and passes the user's actions to its Approval, which does the polling
 * and holds all the state. The code can be typed by hand or fetched through the backend, and both
 * ways end in sendCode. The card keeps nothing itself, so mounting it again loses no input.
 */
import { useStore } from "zustand";
import KeyIcon from "~icons/material-symbols/key-outline-rounded";
import TouchIcon from "~icons/material-symbols/touch-app-outline-rounded";
import {
  Ks,
  KsButton,
  KsForm,
  KsFormProblem,
  KsIconChip,
  KsLine,
  KsNote,
  KsSpinner,
  KsTextField,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { isWholeCode, type Approval } from "../Approval";
import { countdownText } from "../updateWording";
import styles from "./cards.module.css";
import { StepCard } from "./StepCard";

interface Props {
  approval: Approval;
  /**
   * Undefined for a device without a known id; the button that fetches a code is then left out.
   */
  deviceId: string | undefined;
  onCancel: () => void;
}

export function ApprovalCard({ approval, deviceId, onCancel }: Props) {
  const { backend } = useServices();
  // Changes at least once a second while the countdown runs, and the card is drawn again each
  // time.
  const { secondsLeft, code, busyWith, problem } = useStore(approval.state);
  // Fixed for the life of the Approval, so it is read directly and not from the store.
  const { button, cloud } = approval.pending;

  // getCode passes the challenge in as the request. A reply without a code falls back to a text
  // that getCode rejects as incomplete, so it shows as a problem just like a failed request.
  const fetchCode = async (request: string) =>
    read.asText(read.object(await backend.post("/api/device-signin/code", { deviceId, request }))["code"]) ??
    "";

  return (
    <StepCard title={S.lupWaiting}>
      <KsLine as="p" gap={12} className={styles.aside} role="timer">
        <KsSpinner size={18} />
        {countdownText(secondsLeft)}
      </KsLine>
      {button && (
        <KsLine as="p" gap={12}>
          <KsIconChip icon={TouchIcon} color={Ks.palette.warning} size={36} />
          <b className={styles.name}>{S.lupPressBoot}</b>
        </KsLine>
      )}
      {cloud && <KsNote text={S.lupCloudApprove} />}
      <KsForm onSubmit={() => void approval.sendCode()}>
        <KsLine gap="4px 10px" wrap className={styles.code}>
          <KsTextField
            label={S.lupCode}
            value={code}
            onChange={(typed) => approval.type(typed)}
            inputMode="numeric"
            autoComplete="one-time-code"
            dir="ltr"
          />
          <KsButton
            type="submit"
            look="tinted"
            color={Ks.palette.accent}
            busy={busyWith === "code"}
            disabled={!isWholeCode(code)}
          >
            {S.lupUseCode}
          </KsButton>
        </KsLine>
      </KsForm>
      <KsFormProblem text={problem} />
      <div className={styles.buttons}>
        {deviceId && (
          <KsButton
            look="text"
            icon={KeyIcon}
            busy={busyWith === "fetch"}
            onClick={() => void approval.getCode(fetchCode)}
          >
            {S.lupGetCode}
          </KsButton>
        )}
        <KsButton look="text" className={styles.last} onClick={onCancel}>
          {S.cancel}
        </KsButton>
      </div>
    </StepCard>
  );
}
