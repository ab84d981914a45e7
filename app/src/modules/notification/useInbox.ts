import { notified } from "@/core/data/notified";
import type { PushNotification } from "@kestrin/client";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { isGone, when } from "@/utils/services/failure/failureOf";

const key = notified(["inbox"]);

export const isUnread = ({ status }: PushNotification) => status !== "READ";

/** The newest notifications and their actions. Each change also updates the badge. */
export function useInbox() {
  const { client, notifications } = useServices();
  const service = client.getNotificationService();
  const badge = notifications.unread;
  const refreshBadge = () => void badge.update().catch(() => undefined);

  const load = useLoad({
    key,
    load() {
      refreshBadge();
      return service.getNotifications({ pageLink: { pageSize: 50, page: 0 } });
    },
  });
  const showAtOnce = (change: (all: readonly PushNotification[]) => readonly PushNotification[]) =>
    load.showAtOnce((page) => ({ ...page, data: change(page.data) }));

  const markRead = useAction({
    run: (id: string) => service.markNotificationAsRead(id).finally(refreshBadge),
    idOf: (id) => id,
    atOnce: (id) =>
      showAtOnce((all) => all.map((one) => (one.id?.id === id ? { ...one, status: "READ" } : one))),
    // No message: the entry shows as unread again, which says enough.
    failed: () => "",
    reloads: [key],
  });
  const markAllRead = useAction({
    run: () => service.markAllNotificationsAsRead(),
    failed: () => S.ntMarkFailed,
    busyUntilReloaded: key,
  });
  const remove = useAction({
    async run({ id, wasUnread }: { id: string; wasUnread: boolean }) {
      const deleted = service.deleteNotification(id).catch(when(isGone, undefined));
      await deleted.finally(() => wasUnread && refreshBadge());
    },
    atOnce: ({ id }) => showAtOnce((all) => all.filter((one) => one.id?.id !== id)),
    failed: () => S.ntDeleteFailed,
  });

  // The server's count includes unread ones beyond the first page. If it couldn't be loaded, the list has the higher
  // count.
  const { count } = useStore(badge.store);
  const unread = Math.max(count, load.data?.data.filter(isUnread).length ?? 0);
  const rest = load.data?.hasNext ? S.ntfNewestOnly(load.data.data.length) : undefined;
  return { load: { ...load, data: load.data?.data }, rest, unread, markRead, markAllRead, remove };
}
