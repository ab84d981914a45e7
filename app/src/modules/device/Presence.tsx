import { useSyncExternalStore } from "react";
import { presence } from "./deviceWording";
import styles from "./Presence.module.css";

interface Props {
  online: boolean;
  lastActivity?: number | undefined;
}

/** Online, or for how long it hasn't been. */
export const Presence = ({ online, lastActivity }: Props) => {
  // Draws again when the words change, which is at most once a minute.
  const words = useSyncExternalStore(everyMinute, () => presence({ online, lastActivity }));
  return (
    <span className={styles.presence} data-presence={online ? "online" : "offline"}>
      {words}
    </span>
  );
};

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

const everyMinute = (listener: () => void) => {
  listeners.add(listener);
  timer ??= setInterval(() => listeners.forEach((tell) => tell()), 60_000);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
};
