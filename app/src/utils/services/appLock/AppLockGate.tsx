import { useEffect, useLayoutEffect, useRef, useState, type ReactNode } from "react";
import { useStore } from "zustand";
import LockIcon from "~icons/material-symbols/lock-outline";
import { KsButton, KsGradientButton, KsIconChip } from "@/config/themes";
import { overlayStore } from "@/config/themes/overlay/overlayStore";
import { S } from "@/generated/S";
import { onBackground, onForeground } from "@/platform/foreground";
import { backStack } from "@/utils/backStack";
import type { ChildLock } from "../kiosk/childLock";
import { markPage } from "@/utils/markPage";
import styles from "./AppLockGate.module.css";
import type { AppLockService } from "./AppLockService";

interface Props {
  lock: AppLockService;
  childLock: ChildLock;
  /** The sign-in page is never locked. */
  isSignedIn: boolean;
  signOut: () => Promise<unknown>;
  children: ReactNode;
}

/** Covers the whole app while it is locked. The pages stay as they are, out of sight and out of reach. */
export function AppLockGate({ lock, childLock, isSignedIn, signOut, children }: Props) {
  const locked = useStore(lock.state, (state) => state.locked) && isSignedIn;

  // Before anything shows: a busy phone runs plain effects so late that somebody could have left by then.
  useLayoutEffect(() => {
    const stops = [onBackground(() => lock.left()), onForeground(() => lock.returned())];
    return () => stops.forEach((stop) => stop());
  }, [lock]);

  return (
    <>
      <div className={styles.app} data-covered={locked || undefined}>
        {children}
      </div>
      {locked && <LockScreen lock={lock} childLock={childLock} signOut={signOut} />}
    </>
  );
}

const locked = markPage(styles.locked!);

function LockScreen({ lock, childLock, signOut }: Pick<Props, "lock" | "childLock" | "signOut">) {
  const dialog = useRef<HTMLDialogElement>(null);
  const [question, ask] = useState<ReactNode>();
  const [isLeaving, setLeaving] = useState(false);
  const isHelpless = useStore(lock.state, (state) => state.isHelpless);

  const go = async () => {
    ask(undefined);
    setLeaving(true);
    await signOut();
    setLeaving(false);
  };
  // The PIN is asked for in here: its usual sheet would open behind the lock.
  const leave = async () => {
    const { hasChildLock, PinQuestion } = await import("../kiosk/childLock");
    if (await hasChildLock(childLock))
      ask(<PinQuestion pin={childLock.kioskPin} label={S.logout} onRight={() => void go()} />);
    else await go();
  };

  useLayoutEffect(() => {
    const element = dialog.current;
    element?.showModal();
    // The newest dialog gets all keys and touches, so the lock opens again above any dialog that opens behind it.
    const stop = overlayStore.subscribe(({ modals }, before) => {
      if (modals === before.modals) return;
      element?.close();
      element?.showModal();
    });
    return () => {
      stop();
      element?.close();
    };
  }, []);

  useLayoutEffect(locked, []);
  useEffect(() => backStack.onBack(() => undefined), []);
  useEffect(() => void lock.unlock(), [lock]);

  return (
    <dialog
      ref={dialog}
      className={styles.screen}
      aria-label={S.lckLocked}
      onCancel={(event) => event.preventDefault()}
    >
      <KsIconChip icon={LockIcon} size={64} />
      <h1 className={styles.title}>{S.lckLocked}</h1>
      <div className={styles.ways}>
        {question ?? <KsGradientButton label={S.lckVerify} onPressed={() => void lock.unlock()} />}
        {/* The way out for people who can't unlock: the phone may have lost its own lock. */}
        <KsButton look="text" busy={isLeaving} onClick={() => (question ? ask(undefined) : void leave())}>
          {question ? S.cancel : S.logout}
        </KsButton>
        {isHelpless && (
          <p className={styles.advice} role="alert">
            {S.lckNone}
          </p>
        )}
      </div>
    </dialog>
  );
}
