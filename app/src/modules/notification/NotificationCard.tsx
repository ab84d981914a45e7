import type { PushNotification } from "@kestrin/client";
import CloseIcon from "~icons/material-symbols/close-rounded";
import { KsCard, KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { agoText } from "@/utils/format";
import { useNow } from "@/utils/useNow";
import styles from "./notification.module.css";
import { isUnread } from "./useInbox";

interface Props {
  notification: PushNotification;
  onRead: (id: string) => void;
  onRemove: (id: string) => void;
}

const tinted = "color-mix(in srgb, var(--ks-accent) 6%, var(--ks-card))";

export function NotificationCard({ notification, onRead, onRemove }: Props) {
  const { subject, text, createdTime } = notification;
  const id = notification.id?.id;
  const unread = isUnread(notification);
  const now = useNow();
  return (
    <KsCard padding={0} color={unread ? tinted : undefined}>
      <article className={styles.card} aria-label={subject}>
        <button
          type="button"
          className={styles.body}
          title={unread ? S.unread : undefined}
          data-unread={unread || undefined}
          onClick={() => id && unread && onRead(id)}
        >
          <strong>
            <bdi>{subject}</bdi>
          </strong>
          {text && <bdi>{text}</bdi>}
          {createdTime !== undefined && <small>{agoText(createdTime, now)}</small>}
        </button>
        {id && <KsIconButton icon={CloseIcon} size={20} label={S.wtRemove} onClick={() => onRemove(id)} />}
      </article>
    </KsCard>
  );
}
