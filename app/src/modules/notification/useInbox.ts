import { notified } from "@/core/data/notified";
import type { PushNotification } from "@kestrin/client";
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
  const refreshBadge = () => notifications.unread.update().catch(() => undefined);

  const load = useLoad({
    key,
    async load() {
      const listing = service.getNotifications({ pageLink: { pageSize: 50, page: 0 } });
      const [page] = await Promise.all([listing, refreshBadge()]);
      const { count } = notifications.unread.store.getState();
      return { ...page, unreadBeyond: Math.max(0, count - page.data.filter(isUnread).length) };
    },
  });
  const showAtOnce = (change: (all: readonly PushNotification[]) => readonly PushNotification[]) =>
    load.showAtOnce((page) => ({ ...page, data: change(page.data) }));

  const markRead = useAction({
    run: (id: string) => service.markNotificationAsRead(id),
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
      await service.deleteNotification(id).catch(when(isGone, undefined));
      if (wasUnread) void refreshBadge();
    },
    atOnce: ({ id }) => showAtOnce((all) => all.filter((one) => one.id?.id !== id)),
    failed: () => S.ntDeleteFailed,
  });

  const { data = [], hasNext = false, unreadBeyond = 0 } = load.data ?? {};
  const unread = unreadBeyond + data.filter(isUnread).length;
  const rest = hasNext ? S.ntfNewestOnly(data.length) : undefined;
  return { load: { ...load, data: load.data?.data }, rest, unread, markRead, markAllRead, remove };
}
