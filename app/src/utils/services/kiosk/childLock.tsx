/*
 * Decides whether somebody may go on at a wall display, and asks for the PIN in a sheet if a lock
 * applies. The form passes what is typed to KioskPin, which counts the tries and sets the waits,
 * and reports back only when the answer was right. That closes the layer with true, which ends the
 * wait of whoever asked. The same form takes a password instead if the PIN is forgotten.
 */
import { useState, type SubmitEvent } from "react";
import { twoDigits } from "@/utils/format";
import {
  KsButton,
  KsGradientButton,
  KsSheet,
  KsTextField,
  modalOf,
  openLayer,
  showSnack,
} from "@/config/themes";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import styles from "./childLock.module.css";
import type { KioskPin } from "./KioskPin";
import type { KioskService } from "./KioskService";

/**
 * Rounded up, so that a wait that isn't over never shows as zero. 30_000 gives 0:30, and a whole
 * day gives 24:00:00.
 */
const clock = (milliseconds: number) => {
  const seconds = Math.ceil(milliseconds / 1000);
  const minutes = Math.floor(seconds / 60);
  const two = (count: number) => twoDigits(count % 60);
  return minutes < 60
    ? `${minutes}:${two(seconds)}`
    : `${Math.floor(minutes / 60)}:${two(minutes)}:${two(seconds)}`;
};

interface QuestionProps {
  pin: KioskPin;
  /** The button's label: what the right PIN allows. */
  label?: string;
  onRight: () => void;
}

export const PinQuestion = ({ pin, label = S.lckVerify, onRight }: QuestionProps) => {
  const [text, setText] = useState("");
  const [error, setError] = useState<string>();
  const [busy, setBusy] = useState(false);
  const [isForgotten, setForgotten] = useState(false);
  const [isMailed, setMailed] = useState(false);

  const check = async (event: SubmitEvent) => {
    event.preventDefault();
    // Enter submits the form too, so a second try during a slow check is stopped here.
    if (busy || !text) return;
    setBusy(true);
    try {
      const { isRight, wait } = await (isForgotten ? pin.checkPassword(text) : pin.check(text));
      if (isRight) return onRight();
      const wrong = isForgotten ? S.pwWrongCurrent : S.kskWrongPin;
      // A wrong try that costs time shows both parts. During a wait isRight is undefined, so only
      // the time is shown, because nothing was compared.
      setError(
        [isRight === false && wrong, wait > 0 && S.auStepWait(clock(wait))].filter(Boolean).join(" · "),
      );
    } catch (problem) {
      // A try that could not be counted doesn't count as one.
      setError(whyNotDone(problem));
    } finally {
      setBusy(false);
      // The field shows its error only while it is empty, so clearing the text also makes the
      // message visible.
      setText("");
    }
  };
  const mail = async () => {
    // Set before the request, so that the button is gone while the mail is on its way. It returns
    // only if sending fails.
    setMailed(true);
    try {
      await pin.sendPasswordLink();
      showSnack(S.passwordResetLinkSuccessfullySentNotification);
    } catch (problem) {
      setMailed(false);
      setError(whyNotDone(problem));
    }
  };
  // Neither the text nor the error fits the other question, so both go.
  const askFor = (password: boolean) => {
    setForgotten(password);
    setText("");
    setError(undefined);
  };

  // The key gives each question a field of its own, which takes the focus anew. The PIN keeps
  // digits only, while a password stays as typed.
  return (
    <form className={styles.form} onSubmit={check}>
      <KsTextField
        key={String(isForgotten)}
        {...(isForgotten
          ? { label: S.currentPassword }
          : { label: S.kskEnterPin, inputMode: "numeric", maxLength: 8 })}
        type="password"
        veiled
        // eslint-disable-next-line jsx-a11y/no-autofocus
        autoFocus
        error={text ? undefined : error}
        value={text}
        onChange={(typed) => setText(isForgotten ? typed : typed.replace(/\D/g, ""))}
      />
      <KsGradientButton type="submit" label={label} busy={busy} />
      {isForgotten && (
        // Also for an account that has no password yet.
        <KsButton look="text" gone={isMailed} disabled={busy} onClick={() => void mail()}>
          {S.rpTitle}
        </KsButton>
      )}
      <KsButton look="text" disabled={busy} onClick={() => askFor(!isForgotten)}>
        {isForgotten ? S.kskEnterPin : S.kskForgotPin}
      </KsButton>
    </form>
  );
};

export interface ChildLock {
  readonly kiosk: KioskService;
  readonly kioskPin: KioskPin;
}

/**
 * Both calls answer true when they can't read the storage, so a fault leads to the question and
 * not past it.
 */
export const hasChildLock = async ({ kiosk, kioskPin }: ChildLock): Promise<boolean> =>
  (await kiosk.mayBeWall()) && kioskPin.isSet();

/**
 * Whether the person at the wall may do this. Only a wall display with a child lock asks for the PIN; everywhere else
 * the answer is yes.
 */
export const passesChildLock = async (lock: ChildLock, wish?: string): Promise<boolean> => {
  if (!(await hasChildLock(lock))) return true;
  const answer = await openLayer<boolean>((layer) => (
    <KsSheet {...modalOf(layer)} title={S.wdChildLock} subtitle={wish ? S.kskNeedsPin(wish) : S.wdLockOn}>
      <PinQuestion pin={lock.kioskPin} onRight={() => layer.close(true)} />
    </KsSheet>
  ));
  // A sheet that is closed in another way gives no true, and that counts as a refusal.
  return answer === true;
};
