import { useEffect, useRef } from "react";
import CheckIcon from "~icons/material-symbols/check-circle-rounded";
import CloseIcon from "~icons/material-symbols/close-rounded";
import ErrorIcon from "~icons/material-symbols/error-rounded";
import InfoIcon from "~icons/material-symbols/info-rounded";
import WarningIcon from "~icons/material-symbols/warning-rounded";
import { S } from "@/generated/S";
import { isOnScreen } from "@/platform/foreground";
import { KsIconButton } from "../actions/KsIconButton";
import { motionEnd } from "./motionEnd";
import styles from "./Notices.module.css";
import { closeNotices, dropNotice, type Notice } from "./overlayStore";

const looks = {
  info: { Icon: InfoIcon, color: "var(--ks-brand-on-ink)" },
  warn: { Icon: WarningIcon, color: "var(--ks-warning)" },
  success: { Icon: CheckIcon, color: "var(--ks-success)" },
  error: { Icon: ErrorIcon, color: "var(--ks-danger)" },
  done: { Icon: CheckIcon, color: "var(--ks-success)" },
};

const lookEvery = 250;

/** Its time counts only while people see it. */
export function NoticeBar({ notice }: { notice: Notice }) {
  const { id, type, message, duration, open, place, action } = notice;
  const bar = useRef<HTMLDivElement>(null);
  const look = type === "plain" ? undefined : looks[type];
  const urgent = type === "error" || type === "warn";
  const lasting = duration === Infinity;
  const close = () => closeNotices((other) => other.id === id);

  useEffect(() => {
    if (!open) {
      void motionEnd(bar.current!).then(() => dropNotice(id));
      return undefined;
    }
    if (lasting) return undefined;
    // A dark screen, another app or a lock hides it, and people must still see it when they return.
    const isSeen = () => isOnScreen() && bar.current?.checkVisibility({ visibilityProperty: true });
    let left = duration;
    const timer = setInterval(() => {
      if (isSeen()) left -= lookEvery;
      if (left <= 0) closeNotices((other) => other.id === id);
    }, lookEvery);
    return () => clearInterval(timer);
  }, [id, open, duration, lasting]);

  return (
    <div
      ref={bar}
      className={styles.bar}
      data-place={place}
      data-leaving={!open || undefined}
      role={urgent ? "alert" : undefined}
    >
      {look && (
        <look.Icon
          className={styles.icon}
          style={{ color: look.color }}
          {...(type === "done" ? { role: "img", "aria-label": S.done } : { "aria-hidden": true })}
        />
      )}
      <p className={styles.message} dir="auto">
        {message}
      </p>
      {action && (
        <button
          type="button"
          className={styles.action}
          disabled={!open}
          onClick={() => {
            close();
            action.onTap();
          }}
        >
          {action.label}
        </button>
      )}
      {(urgent || lasting) && (
        <KsIconButton className={styles.close} icon={CloseIcon} size={20} label={S.close} onClick={close} />
      )}
    </div>
  );
}
