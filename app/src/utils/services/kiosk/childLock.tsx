import { useState, type SubmitEvent } from "react";
import { KsGradientButton, KsTextField, showSheet } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./childLock.module.css";
import type { KioskPin } from "./KioskPin";
import type { KioskService } from "./KioskService";

const clock = (milliseconds: number) => {
  const seconds = Math.ceil(milliseconds / 1000);
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, "0")}`;
};

interface QuestionProps {
  pin: KioskPin;
  /** Of the button: what the right PIN brings about. */
  label?: string;
  onRight: () => void;
}

export const PinQuestion = ({ pin, label = S.lckVerify, onRight }: QuestionProps) => {
  const [text, setText] = useState("");
  const [error, setError] = useState<string>();
  const [busy, setBusy] = useState(false);

  const check = async (event: SubmitEvent) => {
    event.preventDefault();
    if (busy || !text) return;
    setBusy(true);
    // A try that could not be counted doesn't count as one.
    const answer = await pin.check(text).catch(() => undefined);
    setBusy(false);
    setText("");
    if (!answer) return setError(S.cmSomethingWrong);
    const { isRight, wait } = answer;
    if (isRight) onRight();
    else setError(wait > 0 ? `${S.kskWrongPin} · ${S.auStepWait(clock(wait))}` : S.kskWrongPin);
  };

  return (
    <form className={styles.form} onSubmit={check}>
      <KsTextField
        label={S.kskEnterPin}
        type="password"
        inputMode="numeric"
        autoComplete="off"
        maxLength={8}
        // eslint-disable-next-line jsx-a11y/no-autofocus
        autoFocus
        error={error}
        value={text}
        onChange={(typed) => setText(typed.replace(/\D/g, ""))}
      />
      <KsGradientButton type="submit" label={label} busy={busy} />
    </form>
  );
};

export interface ChildLock {
  readonly kiosk: KioskService;
  readonly kioskPin: KioskPin;
}

export const hasChildLock = async ({ kiosk, kioskPin }: ChildLock): Promise<boolean> =>
  (await kiosk.mayBeWall()) && kioskPin.isSet();

/**
 * Whether whoever stands there may change settings, delete or leave. Only a wall display with a child lock has to
 * ask; the others answer at once.
 */
export const passesChildLock = async (lock: ChildLock): Promise<boolean> => {
  if (!(await hasChildLock(lock))) return true;
  const answer = await showSheet<boolean>((close) => (
    <PinQuestion pin={lock.kioskPin} onRight={() => close(true)} />
  ));
  return answer === true;
};
