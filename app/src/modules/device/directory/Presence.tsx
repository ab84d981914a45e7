/*
 * Puts presence into words that keep up with the clock, and withdraws them once the page's data is
 * old.
 */
import { S } from "@/generated/S";
import { useIsOld } from "@/core/data/pageAge";
import { useTimeText } from "@/utils/useNow";
import { presence } from "../statusWords";
import styles from "./Presence.module.css";

interface Props {
  online: boolean;
  lastActivity?: number | undefined;
}

/** Online, or for how long it hasn't been. @public */
export const Presence = ({ online, lastActivity }: Props) => {
  const words = useTimeText((now) => presence({ online, lastActivity }, now));
  // Old data overrules `online`: the text says unknown and the mark turns to offline.
  const isOld = useIsOld({ live: true });
  return (
    <span className={styles.presence} data-presence={online && !isOld ? "online" : "offline"}>
      {isOld ? S.cpUnknown : words}
    </span>
  );
};
