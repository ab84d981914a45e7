import { useSyncExternalStore } from "react";
import { S } from "@/generated/S";
import { useIsOld } from "@/widgets/useIsOld";
import { onEvery } from "@/utils/useNow";
import { presence } from "../statusWords";
import styles from "./Presence.module.css";

interface Props {
  online: boolean;
  lastActivity?: number | undefined;
}

/** Online, or for how long it hasn't been. @public */
export const Presence = ({ online, lastActivity }: Props) => {
  // Draws again when the words change, which is at most once a minute.
  const words = useSyncExternalStore(onEvery.minute, () => presence({ online, lastActivity }));
  const isOld = useIsOld({ live: true });
  return (
    <span className={styles.presence} data-presence={online && !isOld ? "online" : "offline"}>
      {isOld ? S.cpUnknown : words}
    </span>
  );
};
